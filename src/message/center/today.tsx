/*
 * Requests today's message counts of a house and draws them as a card. The hook's result reaches
 * `Today` as a prop, so the code that calls `useStatistics` also holds `refetch` and decides when
 * to reload. The card itself only remembers which of its two figures is open; the sum and the list
 * of kinds are derived from the prop on each render. As long as the prop is undefined,
 * placeholders take the place of the numbers.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { useHouse } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  FittingText,
  Height,
  ImageRegistry,
  Pressable,
  Radius,
  RowArrow,
  Space,
  Text,
  today,
  Type,
  useQuery,
  useClock,
} from '@/ui'

interface Kind {
  type: number | string
  count: number | string
}

/**
 * The keys `alarm` and `log` are also the values of the card's `open` state, which indexes this
 * object directly, so they must be renamed together.
 */
interface Statistics {
  alarmCount?: number
  logCount?: number
  alarm?: Kind[]
  log?: Kind[]
}

/**
 * A kind that has no entry here still gets its box and count in the card, but with an empty name.
 */
const kindNames: Partial<Record<string, TextKey>> = {
  1: 'device_smartlock',
  3: 'drying_rack_light',
  4: 'device_socket',
  5: 'device_curtain',
  6: 'device_hvac',
  9: 'device_lock_camera',
  101: 'device_mini_device_name',
  102: 'message_contact_sensor',
  103: 'doorbell_gateway_use_2',
  104: 'doorbell_gateway_use_3',
  105: 'doorbell_gateway_sound_8',
  106: 'device_emergency_button',
  107: 'smart_scenes',
  108: 'device_timing',
  109: 'smart_linkage',
}

/** Today's message counts of the house. */
export function useStatistics() {
  const { houseId = '' } = useHouse()
  // Reloads at midnight, when the counts start again from 0.
  const day = useClock(today)
  // `day` isn't sent with the request. It only makes the query's first argument differ after
  // midnight, so removing it as unused would leave yesterday's counts on the card.
  const { data: statistics, refetch } = useQuery({ houseId, day }, () =>
    dataOrUndefined(
      HttpClient.get<Statistics>('/iot/v7/user/device/messages/statistics/today', { houseId }),
    ),
  )
  return { statistics, refetch }
}

/**
 * Limits only the sum in the circle: 999 is shown as it is, 1000 as "999+". The two figures beside
 * it are shown in full.
 */
const MOST = 999
/**
 * Keeps counts that aren't there yet apart from a real 0.
 */
const UNKNOWN = '--'

/** Card with today's alarm and reminder counts; each expands into counts by device kind. */
export function Today({ statistics }: { statistics: Statistics | undefined }) {
  const [open, setOpen] = useState<'alarm' | 'log'>()
  const { alarmCount = 0, logCount = 0 } = statistics ?? {}
  // `Number` makes this an addition even if the counts arrive as strings: "3" and "4" give 7, not
  // "34".
  const sum = Number(alarmCount) + Number(logCount)
  // Empty if no figure is open or the open one has no list; the block of kinds is then left out.
  const kinds = (open && statistics?.[open]) || []

  // Called as a plain function, not used as a component: a component defined in here would be a
  // new type on each render, so React would remount it. Pressing the open figure closes it, and
  // pressing the other one switches, so at most one is open.
  const figure = (name: 'alarm' | 'log', label: TextKey, count: number) => (
    <Pressable
      role="button"
      aria-expanded={open === name}
      style={styles.figure}
      onPress={() => setOpen(open === name ? undefined : name)}
    >
      <FittingText style={styles.label}>{lan_str(label)}</FittingText>
      <Text style={[styles.count, name === 'alarm' && count > 0 && styles.alarm]}>
        {statistics ? count : UNKNOWN}
      </Text>
      {open === name ? (
        <Image
          source={ImageRegistry.common.common_icon_arrow_down}
          style={styles.arrow}
          resizeMode="contain"
        />
      ) : (
        <RowArrow />
      )}
    </Pressable>
  )

  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <View style={styles.circle}>
          <FittingText style={styles.today}>{lan_str('message_today')}</FittingText>
          <Text style={styles.sum}>
            {statistics
              ? lan_str('message_center_unread_message', {
                  name: sum > MOST ? `${MOST}+` : sum,
                }).trim()
              : UNKNOWN}
          </Text>
        </View>
        <View style={styles.figures}>
          {figure('alarm', 'message_center_alarm', Number(alarmCount))}
          {figure('log', 'message_center_remind', Number(logCount))}
        </View>
      </View>
      {kinds.length > 0 && (
        <View style={styles.kinds}>
          {kinds.map(({ type, count }) => {
            // `type` may be a number or a string; 3 and "3" find the same name. It is also the
            // React key, so a list must not contain a type twice.
            const name = kindNames[String(type)]
            return (
              <View key={type} style={styles.kind}>
                <Text style={styles.kindName} numberOfLines={1}>
                  {name ? lan_str(name) : ''}
                </Text>
                <Text style={styles.kindCount}>{count}</Text>
              </View>
            )
          })}
        </View>
      )}
    </View>
  )
}

const CIRCLE = 84

const styles = StyleSheet.create({
  card: { padding: Space.l, paddingBottom: Space.s, backgroundColor: Colors.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: Space.l },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CIRCLE / 2,
    borderWidth: 4,
    borderColor: Colors.green,
    paddingHorizontal: Space.s,
  },
  today: { ...Type.small, color: Colors.threeFsColor },
  sum: Type.room,
  figures: { flex: 1 },
  figure: { minHeight: Height.touch, flexDirection: 'row', alignItems: 'center', gap: Space.s },
  label: { ...Type.row, flex: 1 },
  count: { ...Type.section, color: Colors.twoFsColor },
  alarm: { color: Colors.red },
  arrow: { width: 14, height: 9 },
  kinds: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.s, marginTop: Space.s },
  kind: {
    flexBasis: '45%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    borderRadius: Radius.dialog,
    padding: Space.s,
    backgroundColor: Colors.grayBgColor,
  },
  kindName: { ...Type.hint, flex: 1, color: Colors.threeFsColor },
  kindCount: { ...Type.body, fontWeight: '600' },
})

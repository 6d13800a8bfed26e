/*
 * Draws the coloured top of a device screen: a bar with the back button, the device with its icon
 * and rooms, and a scrolling row of tabs. It looks up everything about the device by `devId`. The
 * chosen tab belongs to the caller: a press only reports the service through `changeSvcAction`,
 * and the highlight moves when the caller passes the new `epNum`. Pressing the icon opens the icon
 * sheet, which is rendered here as well.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useRef } from 'react'
import { Image, StyleSheet, View, type PressableProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isRTL, lan_str } from '@/i18n'
import {
  Colors,
  FadingStrip,
  BackgroundPicture,
  ImageRegistry,
  type ModalControl,
  Pressable,
  Text,
  useScrollToSelected,
} from '@/ui'

import { pictureOf } from '../../pictureOf'

import { IconSheet } from '../../nameAndIcon/iconSheet'
import { RoomLine } from '../../nameAndIcon/roomLine'
import { useDevice } from '../../nameAndIcon/useDevice'

/**
 * The service whose tab was pressed. `deviceId` and `epNum` correspond to `devId` and `ep` of a
 * record, so callers that work with records have to rename them.
 */
interface ChosenService {
  deviceId: string
  epNum: number
  svcId: string
}

interface DeviceHeaderProps {
  devId: string
  /** Endpoint whose tab is highlighted. */
  epNum: number
  /**
   * Text in the middle of the bar, empty by default. The device's name is shown below the bar in
   * any case.
   */
  titleText?: string
  /** Label of the confirm button, which is hidden if this is omitted. */
  confirmText?: string
  backAction(): void
  /**
   * Has an effect only together with `confirmText`, as the button isn't rendered without it.
   */
  confirmAction?(): void
  /**
   * Also called for the tab that is already highlighted, so the handler must cope with the current
   * service.
   */
  changeSvcAction(service: ChosenService): void
}

/**
 * Passed to the strip as its `colour`. A gradient and a picture lie behind the tabs, so one fixed
 * value can only come close to them; it has to be adapted by hand when the header's colours
 * change.
 */
const BEHIND_CHIPS = '#198A6A'

/** True for the main unit of several air conditioners that share an outdoor unit. */
const isMainUnit = ({ svcId, attrId15 }: SvcRecord) =>
  svcId === SvcType.svcAirConditioner && String(attrId15) === '0'

/**
 * The three handlers are the ones that a tab takes from `entry` and from the header. They go to
 * the `Pressable` unchanged, which lets the scrolling hook follow the position and focus of the
 * tab.
 */
interface ChipProps extends Pick<PressableProps, 'onPress' | 'onLayout' | 'onFocus'> {
  record: SvcRecord
  isShown: boolean
}

/**
 * The pressable area is 44 points high around a chip of 30, so the tab is easier to hit than it
 * looks. The dot is positioned absolutely in that area, so it doesn't change the width of the chip
 * or shift its neighbours.
 */
const Chip = ({ record, isShown, ...touch }: ChipProps) => (
  <Pressable role="tab" aria-selected={isShown} style={styles.chipArea} {...touch}>
    <View style={[styles.chip, isShown && styles.chipShown]}>
      <Text style={[styles.chipText, isShown && styles.chipTextShown]} numberOfLines={1}>
        {record.svcName}
      </Text>
    </View>
    {isMainUnit(record) && <View style={styles.dot} />}
  </Pressable>
)

/** Header of a device: its icon, name and rooms, and a tab for each of its services. */
export function DeviceHeader({
  devId,
  epNum,
  titleText = '',
  confirmText,
  backAction,
  confirmAction,
  changeSvcAction,
}: DeviceHeaderProps) {
  const { top } = useSafeAreaInsets()
  const { records, rooms, name, icon } = useDevice(devId)
  // `Number` makes an endpoint that is stored as "2" match an `epNum` of 2. The result is the
  // record's own value, "2" in this case, because the tabs compare it with `===` and it identifies
  // the entry to scroll to. If no record matches, it is undefined and no tab is highlighted.
  const shown = records.find(({ ep }) => Number(ep) === epNum)?.ep
  const { row, entry } = useScrollToSelected(shown)
  const iconSheet = useRef<ModalControl>(null)

  // The top padding is the safe area but at least 20: an inset of 0 gives 20, one of 47 gives 47.
  // On each tab, `onPress` comes after the spread of `entry`, so it wins if both define it. The
  // key on the icon sheet discards its state when the header changes to another device, so a
  // choice begun for one device isn't carried over to the next.
  return (
    <View style={[styles.header, { paddingTop: Math.max(20, top) }]}>
      <LinearGradient
        colors={[Colors.device_header_start, Colors.device_header_end]}
        style={StyleSheet.absoluteFill}
      />
      <BackgroundPicture
        source={ImageRegistry.customize.svc_detail_header_bg}
        style={styles.picture}
        resizeMode="cover"
      />
      <View style={styles.bar}>
        <Pressable
          role="button"
          aria-label={lan_str('device_return')}
          style={styles.back}
          onPress={backAction}
        >
          <Image
            source={ImageRegistry.common.common_nav_back_white}
            style={[styles.arrow, isRTL && styles.mirrored]}
          />
        </Pressable>
        <Text style={styles.title} numberOfLines={1}>
          {titleText}
        </Text>
        <View style={styles.end}>
          {!!confirmText && (
            <Pressable role="button" style={styles.confirm} hitSlop={8} onPress={confirmAction}>
              <Text style={styles.confirmText}>{confirmText}</Text>
            </Pressable>
          )}
        </View>
      </View>
      <View style={styles.device}>
        <Pressable
          role="button"
          aria-label={lan_str('device_set_name')}
          style={styles.iconBox}
          onPress={() => iconSheet.current?.open()}
        >
          <Image source={pictureOf(icon)} style={styles.icon} resizeMode="contain" />
        </Pressable>
        <View style={styles.texts}>
          <Text role="heading" style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <RoomLine
            rooms={rooms}
            style={styles.rooms}
            unsetColor={Colors.device_header_roomNoSetColor}
          />
        </View>
      </View>
      <FadingStrip
        {...row}
        colour={BEHIND_CHIPS}
        fadesAtStart
        role="tablist"
        style={styles.chips}
        contentContainerStyle={styles.chipRow}
      >
        {records.map((record) => (
          <Chip
            key={record.ep}
            record={record}
            isShown={record.ep === shown}
            {...entry(record.ep)}
            onPress={() =>
              changeSvcAction({ deviceId: devId, epNum: record.ep, svcId: record.svcId })
            }
          />
        ))}
      </FadingStrip>
      <IconSheet key={devId} ref={iconSheet} devId={devId} />
    </View>
  )
}

/**
 * `header` fills the height its parent gives it and clips the rest, which matters while that
 * height is animated. The back button is 56 wide and `end` at least as wide, so the title is
 * centred unless the confirm button with its padding needs more. Names wider than the chip's 180
 * points are cut to one line. `paddingEnd` and `end` swap sides by themselves in right-to-left
 * languages, whereas the arrow is a picture and needs `mirrored`.
 */
const styles = StyleSheet.create({
  header: { flex: 1, overflow: 'hidden' },
  picture: { opacity: 0.6 },
  bar: { height: 44, flexDirection: 'row', alignItems: 'center' },
  back: { width: 56, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 13, height: 18 },
  mirrored: { transform: [{ scaleX: -1 }] },
  title: { flex: 1, color: Colors.white, fontSize: 18, textAlign: 'center' },
  end: { minWidth: 56, alignItems: 'flex-end', paddingEnd: 16 },
  confirm: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 15,
    backgroundColor: Colors.white,
  },
  confirmText: { color: Colors.greenText, fontSize: 14 },
  device: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  iconBox: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: 'rgba(255,255,255,0.92)',
  },
  icon: { width: 42, height: 42 },
  texts: { flex: 1, alignItems: 'flex-start' },
  name: { color: Colors.white, fontSize: 18, lineHeight: 24, fontWeight: '600' },
  rooms: { color: Colors.device_header_textColor, fontSize: 13, lineHeight: 19 },
  chips: { marginTop: 6 },
  chipRow: { gap: 8, paddingHorizontal: 16 },
  chipArea: { height: 44, justifyContent: 'center' },
  chip: {
    height: 30,
    maxWidth: 180,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 15,
    backgroundColor: 'rgba(0,0,0,0.16)',
  },
  chipShown: { backgroundColor: Colors.white },
  chipText: { color: Colors.white, fontSize: 14 },
  chipTextShown: { color: Colors.greenText, fontWeight: '500' },
  dot: {
    position: 'absolute',
    top: 6,
    end: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.red,
  },
})

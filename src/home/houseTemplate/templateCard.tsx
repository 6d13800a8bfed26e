/*
 * Draws the card that shows how far the set-up of a house from its template has come.
 * `useTemplateSetup` supplies three step flags, the device counts and `hasFailed`; the view turns
 * them into four steps joined by three lines, each line being done, running or ahead. The card
 * keeps no progress itself: its buttons report a step, retry, or open other screens, and what it
 * shows follows from the hook's values.
 */
import { useEffect } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

import { openAdding } from '@/app/navigation/openAdding'
import { NavigationService } from '@/app/navigation'
import { store } from '@/app/store'
import { listsort, SERVICE_ORDER } from '@/app/utils/listSort'
import { joined, lan_str, listText } from '@/i18n'
import { Button, Colors, ImageRegistry, Pressable, Radius, Space, Text, Type, UI } from '@/ui'

import { reportStep } from './steps'
import { useTemplateSetup } from './useTemplateSetup'

type Progress = 'done' | 'running' | 'ahead'

/**
 * Height of the line in full. The style and the animated fill both use it, so that the fill ends
 * exactly at the next step.
 */
const LINE = 44

/** Line that leads to the next step; its fill animation repeats while that step is in progress. */
function Line({ progress }: { progress: Progress }) {
  // Filled share of the line, from 0 to 1: at 0.5 the fill is 22 high.
  const part = useSharedValue(0)
  // Setting 0 first stops a repeat that is still running and lets each run begin with an empty
  // line. The count of -1 repeats without end, jumping back to empty after each 3 seconds.
  useEffect(() => {
    part.set(0)
    if (progress === 'running') part.set(withRepeat(withTiming(1, { duration: 3000 }), -1))
  }, [part, progress])
  const fills = useAnimatedStyle(() => ({ height: LINE * part.value }))
  return (
    <View style={[styles.line, progress === 'done' && styles.full]}>
      {progress === 'running' && <Animated.View style={[styles.full, styles.filling, fills]} />}
    </View>
  )
}

interface StepProps {
  title: string
  hint?: string
  /**
   * Selects the mark and greys out the title while false. It is independent of `progress`, which
   * concerns the line below.
   */
  isReached: boolean
  /** Progress towards the next step. */
  progress?: Progress
}

/**
 * Without `progress` no line is drawn, as for the last step, which leads nowhere.
 */
const Step = ({ title, hint, isReached, progress }: StepProps) => {
  const { icon_process_yes, icon_process_no } = ImageRegistry.common
  return (
    <View style={styles.step}>
      <View style={styles.way}>
        <Image source={isReached ? icon_process_yes : icon_process_no} style={styles.mark} />
        {progress && <Line progress={progress} />}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.name, !isReached && styles.quiet]}>{title}</Text>
        {!!hint && <Text style={styles.hint}>{hint}</Text>}
      </View>
    </View>
  )
}

/**
 * Opens the control sheet of the house's first device, from which the user can get to all other
 * devices.
 */
function setUpDevices() {
  // Read at the moment of the press, so the card needn't render again when devices change.
  // `Object.values` returns a new array, hence sorting it in place leaves the store alone.
  const records = Object.values(store.getState().devStore.sevmap)
  listsort(records, SERVICE_ORDER)
  const [first] = records
  if (!first) return UI.Toast(lan_str('device_no_device'), 1500, true, 'top')
  const { devId } = first
  // A device can have several records, one for each `ep`. They are compared as numbers, since as
  // text "10" would come before "2". The list holds at least the `ep` of `first`, so the minimum
  // is finite.
  const ends = records.filter((record) => record.devId === devId).map(({ ep }) => Number(ep))
  const epNum = Math.min(...ends)
  NavigationService.navigate('DevCtlModal', { viewType: 'device', devId, epNum })
}

/**
 * `isDone` takes precedence, so callers may pass conditions for `isRunning` that remain true after
 * the step is done.
 */
const progressOf = (isDone: boolean, isRunning: boolean): Progress =>
  isDone ? 'done' : isRunning ? 'running' : 'ahead'

/**
 * Progress of setting up a new house from its template: rooms, then devices, then scenes, timers
 * and routines.
 */
export function HouseTemplateProcessView() {
  const { planned, added, setUp, hasFailed, again, ...steps } = useTemplateSetup()
  const { roomProcess, devProcess, smartProcess } = steps
  // "1" is the value that `reportStep` records for a finished step; anything else counts as
  // unfinished.
  const hasRooms = roomProcess === '1'
  const hasDevices = devProcess === '1'
  const hasTasks = smartProcess === '1'
  // The second count is relative to the devices added, not to those planned: with 5 planned, 3
  // added and 2 set up, the card shows 3/5 and 2/3.
  const counts = [
    joined(lan_str('mivo_style_add_add'), `${added}/${planned}`),
    joined(lan_str('mivo_style_add_set'), `${setUp}/${added}`),
  ]

  // After a failure the lines of the room and task steps fall back from running to ahead, so their
  // animation stops until the retry. The device line ignores `hasFailed`. Ending the device step
  // early marks the third step as reached, but its line stays ahead until the rooms are done too.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {lan_str('mivo_style')}
        </Text>
        <Pressable
          role="button"
          hitSlop={8}
          style={styles.end}
          onPress={() => void reportStep('devProcess')}
        >
          <Text style={styles.endText}>{lan_str('mivo_style_forced_end')}</Text>
        </Pressable>
      </View>
      <Step
        isReached
        title={lan_str('mivo_style_create_house')}
        hint={lan_str('mivo_style_create_house_hint')}
        progress={progressOf(hasRooms, !hasFailed)}
      />
      <Step
        isReached={hasRooms}
        title={lan_str('mivo_style_add_device')}
        hint={`${lan_str('mivo_style_add_device_hint')}\n(${listText(counts)})`}
        progress={progressOf(hasRooms && hasDevices, hasRooms)}
      />
      <Step
        isReached={hasDevices}
        title={lan_str('mivo_style_smart')}
        hint={lan_str('mivo_style_smart_hint')}
        progress={progressOf(hasTasks, hasRooms && hasDevices && !hasFailed)}
      />
      <Step isReached={hasTasks} title={lan_str('house_fulfill')} />
      {hasFailed && (
        <View role="alert" style={styles.failure}>
          <Text style={styles.trouble}>{lan_str('smart_set_failure')}</Text>
          <Button outlined label={lan_str('house_retry')} style={styles.button} onPress={again} />
        </View>
      )}
      <View style={styles.buttons}>
        <Button
          outlined
          label={lan_str('device_add')}
          style={styles.button}
          onPress={() => openAdding()}
        />
        <Button
          label={lan_str('device_configure_devices')}
          style={styles.button}
          onPress={setUpDevices}
        />
      </View>
    </View>
  )
}

/**
 * `full` colours both a finished line and the moving fill. `filling` has no height, because the
 * animated style supplies it.
 */
const styles = StyleSheet.create({
  card: {
    gap: Space.xs,
    marginBottom: Space.m,
    padding: Space.l,
    borderRadius: Radius.room,
    backgroundColor: Colors.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: Space.m },
  title: { ...Type.section, flex: 1 },
  end: { borderWidth: 1, borderColor: Colors.borderColor, borderRadius: Radius.pill },
  endText: { ...Type.small, paddingHorizontal: Space.m, paddingVertical: Space.xs },
  step: { flexDirection: 'row', gap: Space.m },
  way: { alignItems: 'center' },
  mark: { width: 18, height: 18 },
  line: { width: 2, height: LINE, marginVertical: 2, backgroundColor: Colors.borderColor },
  full: { backgroundColor: Colors.green },
  filling: { width: 2 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  name: Type.row,
  quiet: { color: Colors.threeFsColor },
  hint: { ...Type.small, color: Colors.threeFsColor, lineHeight: 17 },
  failure: { gap: Space.s, marginTop: Space.m },
  trouble: { ...Type.body, color: Colors.red, textAlign: 'center' },
  buttons: { gap: Space.s, marginTop: Space.m },
  button: { height: 40 },
})

/*
 * Lets the user edit one dimmer state, which the parent owns: no edit is kept here, each goes up
 * as a complete new state through `onChange` and comes back as a prop. The kind of state decides
 * which of three bodies is shown. The constant level and the fade share one dial component, while
 * the pattern has its own form. Local state holds only what the parent needn't know: the states of
 * the tabs that were left, and which level of a fade the dial edits.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str, listText, withUnit } from '@/i18n'
import {
  ChoiceSheet,
  Colors,
  FittingText,
  Height,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
  type ChoiceSheetControl,
} from '@/ui'
import { DimmingArcSlider } from '@/ui/sliders'

import {
  DimmerKind,
  newDimmerState,
  tabOf,
  tabs,
  type DimmerState,
  type DimmerTab,
} from './dimmerState'
import { PercentField } from './fields'
import { PatternForm } from './patternForm'
import { TimeSheet, type TimeSheetControl } from './timeSheet'

interface DimmerStateFormProps {
  /**
   * The single source for the tab, the fields and the dial, so a parent that doesn't pass back
   * what `onChange` reported makes the form look frozen.
   */
  state: DimmerState
  /** Ids of the commands that the dimmer supports. */
  cmds: string[] | undefined
  /**
   * True if this state will be used to switch the light on. The dial for a constant level then
   * starts at 1 % instead of 0 %.
   */
  isOn?: boolean
  /**
   * Receives the whole state, not just the changed fields.
   */
  onChange(state: DimmerState): void
}

/** Form for the state of a dimmer: a constant level, a fade, or a repeating pattern. */
export function DimmerStateForm({ state, cmds = [], isOn, onChange }: DimmerStateFormProps) {
  // Derived from the state on each render instead of being stored, so the open tab can't disagree
  // with the state being edited.
  const tab = tabOf(state)
  // Either command is enough to show the tabs. Without them the body still follows the state, so a
  // fade that is already stored keeps its own fields.
  const canMove = cmds.includes('5') || cmds.includes('6')
  /** State that each tab had when the user left it, restored when the user returns to that tab. */
  const [tabStates, setTabStates] = useState<Record<DimmerTab, DimmerState>>({
    still: newDimmerState,
    fade: { ...newDimmerState, type: DimmerKind.fadeFromPresent },
    pattern: { ...newDimmerState, type: DimmerKind.breathe },
  })
  // Merges into the state of the current render. Two calls in the same handler would both start
  // from that state, and the second would undo the first, so pass related changes together.
  const set = (change: Partial<DimmerState>) => onChange({ ...state, ...change })

  function open(next: DimmerTab) {
    // Needed because the entry for the open tab is only written on leaving it. Without this check,
    // tapping the open tab would replace the user's edits with an older copy or the default.
    if (next === tab) return
    // For example, a constant level of 60 is stored here when the user opens the fade, and is
    // handed back by the line below on return.
    setTabStates({ ...tabStates, [tab]: state })
    // `tabStates` is still the value from before the update above, which does no harm: that update
    // only touches the tab being left, never `next`.
    onChange(tabStates[next])
  }

  return (
    <View style={styles.form}>
      {canMove && (
        <View role="tablist" style={styles.tabs}>
          {(Object.keys(tabs) as DimmerTab[]).map((name) => (
            <Pressable
              key={name}
              role="tab"
              aria-selected={name === tab}
              style={[styles.tab, name === tab && styles.open]}
              onPress={() => open(name)}
            >
              <Text style={[styles.tabText, name === tab && styles.openText]} numberOfLines={1}>
                {lan_str(tabs[name].label)}
              </Text>
            </Pressable>
          ))}
        </View>
      )}
      {tab === 'still' && (
        <>
          <View style={styles.fields}>
            <PercentField
              label={lan_str('device_0_10v_mode_add_brightness')}
              value={state.eLight}
              onChange={(eLight) => set({ eLight })}
            />
          </View>
          <LevelDial
            value={state.eLight}
            min={isOn ? 1 : 0}
            onChange={(eLight) => set({ eLight })}
          />
        </>
      )}
      {tab === 'fade' && <Fade state={state} set={set} />}
      {tab === 'pattern' && <PatternForm state={state} onChange={set} />}
    </View>
  )
}

interface DialProps {
  value: number
  /**
   * Passed for a constant level only; a fade leaves it out.
   */
  min?: number
  /** Text to show instead of the level. If it is set, the dial is disabled. */
  text?: string
  onChange(value: number): void
}

/**
 * The caption comes from `shown`, the level that the slider hands to its child. A level of 0 is
 * falsy, so it appears as a word in gray, while 35 appears as a number with a percent sign. A
 * `text` replaces both and turns the dial off.
 */
const LevelDial = ({ value, min, text, onChange }: DialProps) => (
  <DimmingArcSlider
    label={lan_str('device_brightness')}
    value={value}
    min={min}
    enable={!text}
    isLive
    onChange={onChange}
  >
    {(shown) => (
      <Text style={text ? styles.instead : [styles.level, !shown && styles.faint]}>
        {text ?? (shown ? withUnit(shown, '%') : lan_str('smart_closed_2'))}
      </Text>
    )}
  </DimmingArcSlider>
)

interface BoxProps {
  label: string
  /**
   * Text that is ready to display, unit included.
   */
  value: string
  /** True while the dial below edits this value: the field is then highlighted. */
  isEdited?: boolean
  onPress(): void
}

/**
 * The label and value are joined into one name for screen readers. The box has a transparent
 * border at all times, so highlighting it changes a colour and doesn't shift the layout.
 */
const Box = ({ label, value, isEdited, onPress }: BoxProps) => (
  <Pressable
    role="button"
    aria-label={listText([label, value])}
    style={[styles.box, isEdited && styles.edited]}
    onPress={onPress}
  >
    <Text style={styles.boxLabel} numberOfLines={2}>
      {label}
    </Text>
    <FittingText style={styles.boxValue}>{value}</FittingText>
  </Pressable>
)

interface FadeProps {
  state: DimmerState
  /**
   * Takes only the changed fields; the parent form merges them into the full state.
   */
  set(change: Partial<DimmerState>): void
}

/**
 * Fields for a fade from one level to another. The dial edits the level whose field was tapped most
 * recently.
 */
function Fade({ state, set }: FadeProps) {
  const start = useRef<ChoiceSheetControl>(null)
  // The sheet is filled when it opens: 3725 s is shown as 1 h, 2 min and 5 s, with 5 added to the
  // multiples of ten on the seconds wheel.
  const time = useRef<TimeSheetControl>(null)
  // Lives in this component, which is unmounted with its tab, so returning to the fade selects the
  // start level again.
  const [edited, edit] = useState<'sLight' | 'eLight'>('sLight')
  const isFromPresent = state.type === DimmerKind.fadeFromPresent
  const present = lan_str('device_0_10v_mode_add_current')
  const fixed = lan_str('device_0_10v_mode_add_value')

  // Selects the start level for the dial at once, even if the user then closes the sheet without
  // confirming.
  function askForStart() {
    edit('sLight')
    start.current?.open({
      title: lan_str('device_0_10v_mode_add_start'),
      choices: [
        { code: DimmerKind.fadeFromPresent, name: present },
        { code: DimmerKind.fade, name: fixed },
      ],
      current: state.type,
      // Changes only the kind. `sLight` is kept, so going from the present level back to a fixed
      // one brings back the earlier number.
      onConfirm: (type) => set({ type }),
    })
  }

  const isStart = edited === 'sLight'
  // False only when the start is selected and the fade begins at the present level, since there is
  // no number to edit then. The dial is then disabled at 0 with a caption, and the percent field
  // is hidden. Selecting the end level makes both usable again.
  const isOpen = !isStart || !isFromPresent
  const startText = isFromPresent ? present : withUnit(state.sLight, '%')
  // The box for the duration opens its sheet without touching `edited`, so the dial stays on the
  // level it was editing.
  return (
    <>
      <View style={styles.fields}>
        <Box
          label={lan_str('device_0_10v_mode_add_start')}
          value={startText}
          isEdited={isStart}
          onPress={askForStart}
        />
        <Box
          label={lan_str('device_0_10v_mode_add_end')}
          value={withUnit(state.eLight, '%')}
          isEdited={!isStart}
          onPress={() => edit('eLight')}
        />
        <Box
          label={lan_str('device_0_10v_mode_add_time_2')}
          value={withUnit(state.time, 's')}
          onPress={() => time.current?.open(state.time)}
        />
      </View>
      <LevelDial
        value={isStart && isFromPresent ? 0 : state[edited]}
        text={isOpen ? undefined : present}
        onChange={(level) => set({ [edited]: level })}
      />
      {isOpen && (
        <View style={styles.fields}>
          <PercentField
            label={lan_str('device_brightness')}
            value={state[edited]}
            onChange={(level) => set({ [edited]: level })}
          />
        </View>
      )}
      <ChoiceSheet ref={start} />
      <TimeSheet ref={time} onSave={(seconds) => set({ time: seconds })} />
    </>
  )
}

const styles = StyleSheet.create({
  form: { gap: Space.l },
  tabs: {
    flexDirection: 'row',
    padding: Space.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.grayBgColor,
  },
  tab: {
    flex: 1,
    height: Height.touch - Space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
  },
  open: { backgroundColor: Colors.white },
  tabText: { ...Type.body, color: Colors.threeFsColor },
  openText: { color: Colors.greenText, fontWeight: '600' },
  fields: { flexDirection: 'row', gap: Space.s },
  box: {
    flex: 1,
    minHeight: 72,
    justifyContent: 'space-between',
    padding: Space.s,
    borderRadius: Radius.tile,
    borderWidth: 1,
    borderColor: Colors.clear,
    backgroundColor: Colors.grayBgColor,
  },
  edited: { borderColor: Colors.green },
  boxLabel: { ...Type.small, color: Colors.threeFsColor },
  boxValue: Type.row,
  level: { ...Type.display, color: Colors.greenText },
  instead: { ...Type.section, color: Colors.threeFsColor },
  faint: { color: Colors.gray },
})

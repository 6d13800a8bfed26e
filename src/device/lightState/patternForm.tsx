/*
 * Edits a repeating pattern and previews it as a curve over a picture of a grid. The sliders and
 * the preview read the same state, so the curve follows each change that the parent passes back.
 * Changes go up as partial states, and both levels pass through `keepDistance` first, because
 * moving one may shift the other.
 */
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Directed, Height, ImageRegistry, Pressable, Space, Text, Type } from '@/ui'
import { Slider } from '@/ui/sliders'

import { DimmerKind, keepDistance, type DimmerState } from './dimmerState'

const patterns = [
  { type: DimmerKind.breathe, label: 'device_0_10v_mode_breathe' },
  { type: DimmerKind.flash, label: 'device_0_10v_mode_add_flashing' },
] as const

/**
 * Longest cycle in seconds. It is both the slider's maximum and the full width of the plot, so the
 * curve can't grow past the right edge.
 */
const LONGEST = 10
/** Position of the plot inside the picture of the grid, as fractions of the picture's size. */
const PLOT = { start: 104 / 927, height: 542 / 590 }

interface PatternFormProps {
  state: DimmerState
  /**
   * Receives only the changed fields, to be merged by the caller.
   */
  onChange(change: Partial<DimmerState>): void
}

/** Form for a repeating pattern, breathing or flashing: its two levels and the duration of one cycle. */
export function PatternForm({ state, onChange }: PatternFormProps) {
  const { type, time, sLight, eLight } = state
  const { icon_dimming_coordinate, icon_dimming_breathe, icon_dimming_flashing } =
    ImageRegistry.deviceIcon
  // Returns the handler for one slider. The moved value overrides its old one before the distance
  // is checked, and both levels are reported: with a start of 40, moving the end to 55 also lowers
  // the start to 25.
  const level = (moved: 'sLight' | 'eLight') => (value: number) =>
    onChange(keepDistance(moved, { sLight, eLight, [moved]: value }))

  // The curve is placed in percentages of the plot, whose top is 100 %. Levels of 10 and 90 with a
  // cycle of 4 s give a top of 10 %, a height of 80 % and a width of 40 %. `eLight` must stay
  // above `sLight`, or the height would be negative.
  return (
    <View style={styles.form}>
      <View role="radiogroup" style={styles.patterns}>
        {patterns.map((pattern) => {
          // Choosing a pattern changes only the type, so the levels and the duration carry over
          // from one to the other.
          const isChosen = pattern.type === type
          return (
            <Pressable
              key={pattern.type}
              role="radio"
              aria-checked={isChosen}
              style={[styles.pattern, isChosen && styles.chosen]}
              onPress={() => onChange({ type: pattern.type })}
            >
              <Text style={[styles.name, isChosen && styles.chosenName]}>
                {lan_str(pattern.label)}
              </Text>
            </Pressable>
          )
        })}
      </View>
      <Directed to="ltr" style={styles.grid}>
        <Image source={icon_dimming_coordinate} style={styles.picture} resizeMode="stretch" />
        <View style={styles.plot}>
          <Image
            source={type === DimmerKind.breathe ? icon_dimming_breathe : icon_dimming_flashing}
            resizeMode="stretch"
            style={[
              styles.curve,
              {
                width: `${(100 * time) / LONGEST}%`,
                top: `${100 - eLight}%`,
                height: `${eLight - sLight}%`,
              },
            ]}
          />
        </View>
      </Directed>
      <Level
        label={`${lan_str('device_0_10v_mode_add_time_1')} (s)`}
        value={time}
        min={1}
        max={LONGEST}
        onChange={(next) => onChange({ time: next })}
      />
      <Level
        label={lan_str('device_0_10v_mode_add_start')}
        value={sLight}
        onChange={level('sLight')}
      />
      <Level
        label={lan_str('device_0_10v_mode_add_end')}
        value={eLight}
        onChange={level('eLight')}
      />
    </View>
  )
}

interface LevelProps {
  label: string
  value: number
  min?: number
  max?: number
  onChange(value: number): void
}

/**
 * Passes all its props on to the slider. The two brightness levels leave out `min` and `max`, so
 * the slider's own limits apply to them.
 */
const Level = (props: LevelProps) => (
  <View>
    <Text style={styles.label}>{props.label}</Text>
    <Slider {...props} />
  </View>
)

/**
 * The plot is sized in fractions of the grid, so it stays aligned with the axes in the stretched
 * picture at any screen width.
 */
const styles = StyleSheet.create({
  form: { gap: Space.s },
  patterns: { flexDirection: 'row', justifyContent: 'center', gap: Space.xxl },
  pattern: {
    minHeight: Height.touch,
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: Colors.clear,
  },
  chosen: { borderColor: Colors.green },
  name: Type.row,
  chosenName: { fontWeight: '600' },
  grid: { alignSelf: 'center', width: '85%', aspectRatio: 2 },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  plot: {
    position: 'absolute',
    top: 0,
    left: `${100 * PLOT.start}%`,
    right: 0,
    height: `${100 * PLOT.height}%`,
  },
  curve: { position: 'absolute', left: 0 },
  label: { ...Type.hint, color: Colors.threeFsColor },
})

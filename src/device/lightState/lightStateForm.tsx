/*
 * Edits the draft of a light, choosing its layout from the entry for the service type in
 * `stateTypes`. Types with both a disc and a level get a ring for the level around a disc for
 * colour or warmth; the others get two white levels. The draft belongs to the parent, and each
 * control reports a complete new draft, so the text fields, sliders and disc stay in step.
 */
import { StyleSheet, View } from 'react-native'

import { type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Colors, Space } from '@/ui'
import { DimmingArcSlider, Slider } from '@/ui/sliders'

import { ColourDisc } from '../panels/light/colourDisc'
import { codeOf, colourOfCode, typedCode } from '../panels/light/colours'

import { NumberField, PercentField, StateField } from './fields'
import { stateTypes, type LightDraft } from './lightState'

interface LightStateFormProps {
  svcId: SvcId
  draft: LightDraft
  /**
   * Also called with an incomplete colour code or an empty `temp` while the user types, so
   * validate with `draftError` before saving.
   */
  onChange(draft: LightDraft): void
}

/** Form for the state of a light: brightness and colour, or the levels of warm and cold white. */
export function LightStateForm({ svcId, draft, onChange }: LightStateFormProps) {
  const { level: levelLabel, disc } = stateTypes[svcId] ?? {}
  const set = (change: Partial<LightDraft>) => onChange({ ...draft, ...change })
  // Also the fallback for a service type without an entry, where both values are undefined.
  if (!disc || !levelLabel) return <Whites draft={draft} set={set} />

  const isColour = disc === 'colour'
  // Falsy while the code is incomplete, such as "#1234". The ring then gets no colour and the disc
  // an empty value, while the text field still shows what was typed.
  const colour = colourOfCode(draft.code)
  // `temp` is a string from 0 to 255, split at the middle: the default "50" gives the second tint.
  // An empty field counts as 0 and gives that one too.
  const warmthTint = Number(draft.temp) >= 128 ? '#C3EAF1' : '#F2DC84'
  const label = lan_str(levelLabel)
  return (
    <View style={styles.form}>
      <View style={styles.fields}>
        <PercentField label={label} value={draft.level} onChange={(level) => set({ level })} />
        {isColour ? (
          <StateField
            label={lan_str('device_0_10v_light_color_data')}
            placeholder="#000000"
            autoCapitalize="characters"
            autoCorrect={false}
            spellCheck={false}
            value={draft.code}
            onChangeText={(text) => set({ code: typedCode(text, draft.code) })}
          />
        ) : (
          <NumberField
            label={lan_str('device_0_10v_thermostat_data')}
            value={draft.temp}
            max={255}
            onChange={(temp) => set({ temp })}
          />
        )}
      </View>
      <DimmingArcSlider
        label={label}
        value={draft.level}
        color={isColour ? colour && draft.code : warmthTint}
        isLive
        onChange={(level) => set({ level })}
      >
        {() => (
          <ColourDisc
            kind={disc}
            isOn
            value={isColour ? (colour ?? '') : draft.temp}
            onPick={(value) => set(isColour ? { code: codeOf(value) } : { temp: value })}
          />
        )}
      </DimmingArcSlider>
    </View>
  )
}

/**
 * `as const` keeps the keys as literal types, so that `draft[key]` is known to be a number.
 */
const whites = [
  { key: 'warm', label: 'device_light_set_hot', color: '#FFDF83' },
  { key: 'cold', label: 'device_light_set_cool', color: '#83ACFF' },
] as const

/**
 * The two levels are independent: changing one doesn't adjust the other. Each has a field for
 * exact input and a slider, both bound to the same key of the draft.
 */
const Whites = ({ draft, set }: { draft: LightDraft; set(change: Partial<LightDraft>): void }) => (
  <View style={styles.form}>
    <View style={styles.fields}>
      {whites.map(({ key, label }) => (
        <PercentField
          key={key}
          label={lan_str(label)}
          value={draft[key]}
          onChange={(level) => set({ [key]: level })}
        />
      ))}
    </View>
    {whites.map(({ key, label, color }) => (
      <Slider
        key={key}
        label={lan_str(label)}
        color={color}
        value={draft[key]}
        showsValue={false}
        isLive
        onChange={(level) => set({ [key]: level })}
      />
    ))}
  </View>
)

const styles = StyleSheet.create({
  form: { gap: Space.l, backgroundColor: Colors.white },
  fields: { flexDirection: 'row', gap: Space.m },
})

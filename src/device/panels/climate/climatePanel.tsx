/*
 * Draws one panel for several sorts of climate device, with everything specific taken from a
 * ClimateKind. useClimate supplies the record and the functions that change it; the kind's
 * functions turn that record into bounds, texts and disabled states. Changes from the dial and the
 * fault line go through change, which gets both the attribute to update and the command to send.
 * Fault line, tiles and mode buttons appear only if the kind defines them.
 */
import { Image, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { isFilled, wholeNumber } from '@/app/store/values'
import { degreesText } from '@/app/utils/temperature'
import { lan_str } from '@/i18n'
import { Colors, FittingText, Space, Text } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { OptionButtons } from '../optionButtons'
import { PanelFrame } from '../panelFrame'

import { ClimateDial } from './climateDial'
import { FaultLine } from './faultLine'
import { type ClimateKind, type CodeSetting, type DialContent } from './kind'
import { choose, SettingTiles } from './settingTiles'
import { useClimate, type Climate } from './useClimate'

/**
 * The double negation matters for texts: an empty string would otherwise itself be rendered, and
 * React Native accepts strings only inside a Text. The main text is drawn even when empty.
 */
const DialCentre = ({ picture, note, main, reading, footnote, bar }: DialContent) => (
  <>
    {!!picture && <Image source={picture} style={styles.picture} tintColor={Colors.white} />}
    {!!note && <Text style={styles.note}>{note}</Text>}
    <FittingText style={styles.main}>{main}</FittingText>
    {!!reading && <Text style={styles.reading}>{reading}</Text>}
    {!!footnote && <Text style={styles.note}>{footnote}</Text>}
    {!!bar && <Image source={bar} style={styles.bar} resizeMode="contain" />}
  </>
)

interface ModeButtonsProps {
  setting: CodeSetting
  record: SvcRecord
  climate: Climate
}

/**
 * While the device is off, no mode is marked and the buttons are disabled, though the record may
 * still hold a mode.
 */
const ModeButtons = ({ setting, record, climate }: ModeButtonsProps) => (
  <OptionButtons
    label={lan_str(setting.title)}
    options={setting.codes(record).map((code) => [code, setting.name(code, record)])}
    chosen={climate.isOn ? attribute(record, setting.attribute) : undefined}
    disabled={!climate.isOn}
    onPress={(code) => choose(climate, setting, code)}
  />
)

interface ClimatePanelProps extends ControlViewProps {
  kind: ClimateKind
}

/** Panel of all devices that heat, cool or purify the air. */
export function ClimatePanel({ kind, ...props }: ClimatePanelProps) {
  const climate = useClimate(props, kind)
  const { isOnline, isOn, change, toggle } = climate
  // The placeholder lets the kind's functions read attributes without checking for a missing
  // record. PanelFrame still gets the real one, which may be undefined.
  const record = climate.record ?? emptyRecord
  const { dial, master, fault, rows, modes } = kind

  const bounds = dial.bounds(record)
  const reported = record[`attrId${dial.attribute}`]
  // Without a usable number the dial stands at its lower bound, so stepping has a starting point.
  const value = wholeNumber(reported, bounds[0])
  // A new value of 24 on an air conditioner updates attribute 3 to '24' and passes command 3 with
  // the same value.
  const setValue = (next: number) =>
    change(dial.attribute, String(next), { cmdId: dial.cmdId, cmdValue: String(next) })
  // A kind without its own text function shows degrees; the air purifier passes String, to show a
  // plain number.
  const textOf = (shown: number) => dial.text?.(shown, record) ?? degreesText(shown)
  // This disables only the dial. The step buttons can stay usable in such a mode if the kind sets
  // stepsWhileDisabled, but not while the device is off.
  const isDisabled = !isOn || !!dial.disabledIf?.(record)
  // Tells a real value from the fallback above. With no report and a lower bound of 16, the centre
  // shows 'N/A' instead of 16; once a drag reaches 20, it shows 20.
  const isReported = isFilled(reported)

  return (
    <PanelFrame record={climate.record}>
      {master?.isIt(record) && (
        <Text style={[styles.master, { color: master.color }]}>{lan_str('device_db_master')}</Text>
      )}
      <View style={styles.content}>
        <ClimateDial
          label={lan_str(dial.label)}
          text={textOf}
          value={value}
          bounds={bounds}
          isOnline={isOnline}
          isOn={isOn}
          isDisabled={isDisabled}
          canStep={isOn && (!isDisabled || !!dial.stepsWhileDisabled)}
          name={record.svcName ?? ''}
          onChange={setValue}
          onToggle={toggle}
        >
          {(shown) =>
            isOn ? (
              <DialCentre
                {...kind.dialContent(record, isReported || shown !== value ? textOf(shown) : 'N/A')}
              />
            ) : (
              <FittingText style={styles.main}>{lan_str('device_close')}</FittingText>
            )
          }
        </ClimateDial>
        {!!fault && (
          <FaultLine
            code={record[`attrId${fault.attribute}`]}
            texts={fault.texts}
            onIgnore={
              fault.clearWith
                ? () => change(fault.attribute, '', { cmdId: fault.clearWith! })
                : undefined
            }
          />
        )}
        {!!rows && <SettingTiles rows={rows} record={record} climate={climate} />}
        {!!modes && <ModeButtons setting={modes} record={record} climate={climate} />}
      </View>
    </PanelFrame>
  )
}

/** Placeholder until the device is in the store. */
const emptyRecord: SvcRecord = {
  devId: '',
  ep: 0,
  svcId: '' as SvcRecord['svcId'],
  state: '0',
  devType: '',
}

/**
 * The reading needs its hidden overflow because iOS otherwise doesn't clip the background of a
 * Text to rounded corners.
 */
const styles = StyleSheet.create({
  master: {
    alignSelf: 'flex-start',
    marginTop: Space.l,
    marginStart: Space.l,
    fontSize: 18,
  },
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.m, paddingVertical: Space.m },
  picture: { width: 24, height: 24 },
  main: { maxWidth: 140, color: Colors.white, fontSize: 34, fontWeight: '600' },
  note: { maxWidth: 140, color: Colors.white, fontSize: 12, textAlign: 'center' },
  reading: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.14)',
    color: Colors.white,
    fontSize: 12,
    overflow: 'hidden',
  },
  bar: { width: 40, height: 18 },
})

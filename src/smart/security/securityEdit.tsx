import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import {
  skipsPrompt,
  NavigationService,
  useResult,
  useUnsaved,
  useWhenOnTop,
  type ScreenProps,
} from '@/app/navigation'
import { useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  EffectiveTimePicker,
  EmptyState,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  Segments,
  Space,
  Switch,
  Text,
  Type,
  type EffectiveTimePickerControl,
} from '@/ui'

import { type TakesCondition } from '../conditions/conditionPicker'
import { ConditionRow } from '../conditions/conditionRow'
import { securityCondition } from '../conditions/securityState'
import { TimeWindowRow } from '../routine/timeWindowRow'

import { saveBeforeLeaving } from './saveBeforeLeaving'
import { modes, withCondition, withSensors, type Mode, type Sensor } from './modes'
import { SensorRow } from './sensorRow'
import { useAlarmRoutines } from './useAlarmRoutines'
import { isEdited, useSecurityModes } from './useSecurityModes'

export interface SecurityEditParams extends TakesCondition {
  /** Mode selected in the security menu; ignored, as the page always opens with the first tab. */
  securityType?: string
  chooseSecuritySevs?: Sensor[]
}

const AT_HOME = 1

/** Runs `mayGo` whenever the page is about to close. If `mayGo` returns false, the page stays open. */
function useBeforeLeaving(mayGo: () => Promise<boolean>) {
  const navigation = useNavigation()
  const whenOnTop = useWhenOnTop()
  const latest = useRef(mayGo)
  useEffect(() => {
    latest.current = mayGo
  })
  useEffect(() => {
    let isFree = false
    return navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data
      if (isFree || skipsPrompt(action)) return
      event.preventDefault()
      const wasOnTop = navigation.isFocused()
      function leave() {
        isFree = true
        navigation.dispatch(action)
      }
      void latest.current().then((goes) => {
        if (!goes) return
        // A doorbell call may have covered this page meanwhile. Leaving now would close the call,
        // so wait until this page is on top again.
        if (wasOnTop) whenOnTop(leave)
        else leave()
      })
    })
  }, [navigation, whenOnTop])
}

interface PartProps {
  tab: number
  mode: Mode
  edit(change: (mode: Mode) => Mode): void
}

/**
 * Sensors of the mode. In the mode "at home" the user switches sensors on and off, in the other
 * modes the user adds and removes them.
 */
function Sensors({ tab, mode: { sensors }, edit }: PartProps) {
  const isAtHome = tab === AT_HOME
  const toggle = (sensor: Sensor) =>
    edit((old) => ({
      ...old,
      sensors: old.sensors.map((one) =>
        one === sensor ? { ...one, cmdValue: one.cmdValue === '0' ? '1' : '0' } : one,
      ),
    }))
  const remove = (sensor: Sensor) =>
    edit((old) => ({ ...old, sensors: old.sensors.filter((one) => one !== sensor) }))

  return (
    <Section title={lan_str(modes[tab]!.sensors)}>
      {isAtHome && !sensors.length && <Text style={styles.hint}>{lan_str('home_no_device')}</Text>}
      {sensors.map((sensor) => (
        <SensorRow
          key={`${sensor.devId}_${sensor.ep}`}
          sensor={sensor}
          onToggle={isAtHome ? () => toggle(sensor) : undefined}
          onDelete={isAtHome ? undefined : () => remove(sensor)}
        />
      ))}
      {!isAtHome && (
        <AddRow
          label={lan_str('home_security_add_device')}
          onPress={() =>
            NavigationService.navigate('Security_DeviceChoose', {
              securityType: tab,
              securityList: sensors,
            })
          }
        />
      )}
    </Section>
  )
}

/**
 * Settings for switching to this mode automatically: whether to do so, under which conditions and
 * at what time.
 */
function Automatic({ tab, mode, edit }: PartProps) {
  const modeTexts = modes[tab]!
  const timePicker = useRef<EffectiveTimePickerControl>(null)
  return (
    <>
      <Section>
        <Row>
          <RowText>{lan_str(modeTexts.automatic)}</RowText>
          <Switch
            label={lan_str(modeTexts.automatic)}
            value={mode.isAutomatic}
            onValueChange={(isAutomatic) => edit((old) => ({ ...old, isAutomatic }))}
          />
        </Row>
      </Section>
      {mode.isAutomatic && (
        <>
          <Section title={lan_str(modeTexts.conditions)}>
            {mode.conditions.map((trigger, index) => (
              <ConditionRow
                unknownUser="--"
                key={index}
                trigger={{ type: 2, groupId: 2, trigger }}
                onDelete={() =>
                  edit((old) => ({
                    ...old,
                    conditions: old.conditions.filter((one) => one !== trigger),
                  }))
                }
              />
            ))}
            <AddRow
              label={lan_str('smart_add_condition')}
              onPress={() =>
                NavigationService.navigate('Security_DeviceTrriger', {
                  trrigerList: mode.conditions,
                })
              }
            />
          </Section>
          <Section>
            <TimeWindowRow
              label={lan_str('smart_time_condition_2')}
              timeWindow={mode.timeWindow}
              onPress={() => timePicker.current?.pickOpen({ curEffectDate: mode.timeWindow })}
            />
          </Section>
          <Text style={styles.hint}>{lan_str(modeTexts.windowHint)}</Text>
        </>
      )}
      <EffectiveTimePicker
        ref={timePicker}
        selectDateFun={(window) =>
          edit((old) => ({ ...old, timeWindow: { ...window, isLimit: '1' } }))
        }
      />
    </>
  )
}

/** Settings of the security modes, with a tab for each: away, at home, disarmed. */
export function SecurityEditView({ route }: ScreenProps<'Security_Set'>) {
  const [tab, setTab] = useState(0)
  const isOffline = useHouse().gwState === '0'
  const security = useSecurityModes()
  const routines = useAlarmRoutines()

  const { phase, mode } = security.all[tab]!
  const modeTexts = modes[tab]!
  const edit = (change: (mode: Mode) => Mode) => security.edit(tab, change)
  useResult(route, 'chooseSecuritySevs', (chosen) => edit((old) => withSensors(old, chosen)))
  useResult(route, 'triggerTaskItem', ({ condition }) =>
    edit((old) => withCondition(old, condition)),
  )

  const isLeaving = useRef(false)
  /**
   * Saves the mode before the user leaves its tab or the page. Ignores further taps while the save
   * is running, so that the mode is saved once and only the first tap navigates.
   */
  async function tryLeave() {
    if (isLeaving.current) return false
    isLeaving.current = true
    try {
      return await saveBeforeLeaving(security, tab)
    } finally {
      isLeaving.current = false
    }
  }
  useBeforeLeaving(tryLeave)
  useUnsaved(security.all.some(isEdited))

  async function switchTab(next: number) {
    if (next === tab || !(await tryLeave())) return
    setTab(next)
    void security.read(next)
  }

  const own = routines[modeTexts.code]
  return (
    <Page title={lan_str('device_security')}>
      <Segments
        labels={modes.map(({ title }) => lan_str(title))}
        chosen={tab}
        onChoose={(next) => void switchTab(next)}
      />
      <Text style={styles.hint}>{lan_str(modeTexts.hint)}</Text>
      {phase === 'loading' && (
        <ActivityIndicator
          size="large"
          color={Colors.green}
          aria-label={lan_str('smart_loading')}
          style={styles.wait}
        />
      )}
      {phase === 'failed' && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str(isOffline ? 'house_gateway_offline' : 'smart_data_error')}
          action={{ label: lan_str('house_retry'), onPress: () => void security.read(tab) }}
        />
      )}
      {phase === 'ready' && (
        <>
          <Sensors tab={tab} mode={mode} edit={edit} />

          {modeTexts.code !== 1 && (
            <Section title={lan_str('home_security_go_out_armed_smart')}>
              {own?.map(({ programId, name }) => (
                <Row key={programId}>
                  <RowText>{name}</RowText>
                </Row>
              ))}
              {!own?.length && (
                <AddRow
                  label={lan_str('home_security_add_linkage')}
                  onPress={() =>
                    NavigationService.navigate('Linkage_Task', {
                      viewType: 'create',
                      backName: 'SecuritySet',
                      triggerTaskItem: { condition: securityCondition(String(modeTexts.code)) },
                    })
                  }
                />
              )}
            </Section>
          )}

          <Automatic tab={tab} mode={mode} edit={edit} />
        </>
      )}
    </Page>
  )
}

const AddRow = ({ label, onPress }: { label: string; onPress(): void }) => (
  <Row onPress={onPress}>
    <RowIcon source={ImageRegistry.smart.smart_trigger_add} />
    <RowText>{label}</RowText>
    <RowArrow />
  </Row>
)

const styles = StyleSheet.create({
  hint: {
    ...Type.hint,
    marginHorizontal: Space.l,
    marginVertical: Space.s,
    color: Colors.threeFsColor,
    textAlign: 'center',
  },
  wait: { margin: Space.xxl },
})

/*
 * Lets the user try code sets on an air conditioner and save the one that works. The ids of a
 * brand's code sets are loaded first; the details of the current one then supply the limits for
 * temperature and fan speed. The rows compute a new trial state from the old one and pass it to
 * `send`, which stores it and transmits it through the native bridge. Power commands go out
 * separately and leave that state alone. Stepping to another code set restarts from cooling at
 * speed 0, and saving leaves the page only if the remote was made.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { wholeNumber } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Button,
  Height,
  Page,
  QueryState,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Space,
  useQuery,
  useBusy,
} from '@/ui'

import { NoMatch, Stepper, useCandidates } from './candidates'
import { AIR_CONDITIONER, leaveMatching, saveRemote, showNoLibrary } from './newRemote'
import {
  firstTrial,
  hasTemperature,
  modes,
  nextMode,
  nextSpeed,
  stepTemperature,
  type Limits,
  type Trial,
} from './trial'

/**
 * Bridge method for each kind of change. `as const` keeps the names as literals, so that
 * TypeScript can check `TovikSDKManager[matchWith[by]]`.
 */
const matchWith = {
  state: 'yaokan_matchACRemoteControl',
  upDown: 'yaokan_matchACRemoteControlUD',
  leftRight: 'yaokan_matchACRemoteControlLR',
} as const

/**
 * The names in `keys` are both the button labels and the React keys, and the buttons appear in the
 * order in which they were added to the object.
 */
interface TrialRowProps {
  label: string
  value?: number | string
  keys: Record<string, () => void>
}

/** Row with a separate button for each command, such as "−" and "+". */
const KeyedRow = ({ label, value, keys }: TrialRowProps) => (
  <Row>
    <RowText>{label}</RowText>
    {value !== undefined && <RowValue>{value}</RowValue>}
    {Object.entries(keys).map(([name, press]) => (
      <Button key={name} outlined label={name} style={styles.key} onPress={press} />
    ))}
  </Row>
)

interface CycleRowProps {
  label: string
  value: number | string
  onPress(): void
}

/** Row that switches to the next option with each tap. */
const CycleRow = ({ label, value, onPress }: CycleRowProps) => (
  <Row onPress={onPress}>
    <RowText>{label}</RowText>
    <RowValue>{value}</RowValue>
    <RowArrow />
  </Row>
)

/** Page on which the user tries the code sets of a brand on the air conditioner, until one works. */
export function MatchAirConditionerView({
  route,
  navigation,
}: ScreenProps<'Yaokan_Infrared_MatchList'>) {
  const { deviceId, did = '', brandId, name } = route.params
  // A reply without `info` counts as an empty list. The data is then an empty array, which is
  // still truthy, so `NoMatch` appears once loading ends.
  const query = useQuery({ deviceId, brandId }, async () => {
    const brand = wholeNumber(brandId)
    const { info = [] } = await TovikSDKManager.yaokan_getRemoteCodeLibraryList(
      deviceId,
      AIR_CONDITIONER,
      brand,
      0,
    )
    return info.map(({ rid }) => rid)
  })
  const { candidate: rid, step, ...places } = useCandidates(query.data)
  // Runs again for each code set. Details without attributes give `{}`, which replaces the old
  // limits, whereas missing details give undefined, which keeps them.
  const { data: found } = useQuery(rid, async (rid): Promise<Limits | undefined> => {
    const { remoteDetail } = await TovikSDKManager.yaokan_getACRemoteDetails(
      deviceId,
      AIR_CONDITIONER,
      rid,
      did,
    )
    if (!remoteDetail) showNoLibrary()
    return remoteDetail && (remoteDetail.rc_command?.attributes ?? {})
  })
  // Fan speeds and temperatures that the code set supports. If the library has no details of a code
  // set, the limits of the previous code set stay in use.
  const [limits, setLimits] = useState<Limits>({})
  // Sets state while rendering, so React renders again at once with the new limits. The identity
  // check ends this: on the next pass `found` and `limits` are the same object.
  if (found && found !== limits) setLimits(found)
  const [trial, setTrial] = useState(firstTrial)
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  // A step that can't change anything returns the same trial object, so at the highest temperature
  // a tap on "+" sends nothing. Otherwise the complete state is sent, whichever part has changed;
  // `by` only selects the bridge method.
  function send(next: Trial, by: keyof typeof matchWith = 'state') {
    if (!rid || next === trial) return
    setTrial(next)
    const { mode, temperature, speed, upDown, leftRight } = next
    // The order must match the parameters of the bridge methods. `as const` makes this a tuple,
    // which TypeScript needs to spread it into them.
    const state = [mode, temperature, speed, upDown, leftRight] as const
    TovikSDKManager[matchWith[by]](deviceId, ...state, String(rid), did)
  }
  // Swing is 0 or 1. With `upDown` at 0, a tap sends the state with `upDown` 1 through the
  // `upDown` method.
  const toggleSwing = (direction: 'upDown' | 'leftRight') =>
    send({ ...trial, [direction]: trial[direction] ? 0 : 1 }, direction)
  const power = (state: 'on' | 'off') =>
    rid && TovikSDKManager.yaokan_matchACRemoteControlPower(deviceId, state, String(rid), did)

  // Temperature and swing carry over to the next code set: hot, 26, speed 2 becomes cold, 26,
  // speed 0. Nothing is sent until the user taps a row, and a failed step leaves the trial as it
  // is.
  function move(by: 1 | -1) {
    if (step(by)) setTrial({ ...trial, mode: 'cold', speed: 0 })
  }

  // `saveRemote` has already shown the error if it returns undefined, so the page just stays open
  // for another attempt.
  async function save() {
    if (!rid) return
    const remote = { deviceId, codeLib: rid, svcId: SvcType.svcAirConditioner, svcName: name }
    if (await saveRemote(remote)) whenOnTop(() => leaveMatching(navigation, { closesSheet: true }))
  }

  const swing = (direction: 'upDown' | 'leftRight') =>
    trial[direction] ? lan_str('smart_pened') : '--'
  return (
    <Page
      title={lan_str('device_yk_match_lib')}
      foot={
        !!rid && (
          <>
            <Stepper {...places} onStep={move} />
            <Button label={lan_str('mine_save')} busy={isSaving} onPress={() => void run(save)} />
          </>
        )
      }
    >
      <QueryState {...query} />
      {query.data && !rid && <NoMatch />}
      {!!rid && (
        <Section>
          <KeyedRow
            label={lan_str('infrared_transponder_add_power')}
            keys={{
              // The translated labels are object keys here, so they must differ: with equal
              // labels, the second would overwrite the first and one button would be lost.
              [lan_str('smart_pened')]: () => power('on'),
              [lan_str('smart_closed')]: () => power('off'),
            }}
          />
          <KeyedRow
            label={lan_str('device_temperature')}
            value={hasTemperature(trial) ? trial.temperature : '--'}
            keys={{
              '−': () => send(stepTemperature(trial, limits, -1)),
              '+': () => send(stepTemperature(trial, limits, 1)),
            }}
          />
          <CycleRow
            label={lan_str('device_mode')}
            value={lan_str(modes[trial.mode])}
            onPress={() => send(nextMode(trial))}
          />
          <CycleRow
            label={lan_str('device_wind_speed')}
            value={trial.speed}
            onPress={() => send(nextSpeed(trial, limits))}
          />
          <CycleRow
            label={lan_str('device_yk_hite_ud')}
            value={swing('upDown')}
            onPress={() => toggleSwing('upDown')}
          />
          <CycleRow
            label={lan_str('device_yk_hite_lr')}
            value={swing('leftRight')}
            onPress={() => toggleSwing('leftRight')}
          />
        </Section>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  key: { height: Height.touch, minWidth: 64, marginStart: Space.s, paddingHorizontal: Space.m },
})

/*
 * Shows the end of a device's settings: a section of facts and, if the record allows some, rows
 * with actions that need consent. The facts come from the record and from `useDeviceFacts`, while
 * `useRequestedReports` asks some devices to report more. `actionsOf` turns the record into a list
 * of actions, and `ActionRow` asks the question of one, runs it and shows a spinner meanwhile. The
 * rows get `ask` from `useSheets`, so they have to stay inside `SheetProvider`.
 */
import { useEffect } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { sendToDevice } from '@/app/gateway/requests'
import { config } from '@/app/config'
import { useAppSelector, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled, parseJson } from '@/app/store/values'
import { lan_str, withUnit, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { Colors, Row, Section, Text, Type, useBusy } from '@/ui'

import { isOnline, sendCommands, showRequestFailed } from '../commands'
import { type Question } from '../settings/settingRow'
import { SheetProvider, useSheets } from '../settings/sheets'

import { Fact } from '../fact'
import { hasLockCamera, LockCameraFacts, SignalFact } from './facts'
import {
  getBrandName,
  getManuName,
  getRssiInfo,
  lcGetRssiInfo,
  type Signal,
} from './deviceInfoText'
import { blockedInDemoHome, removalOf } from '../settings/removal'
import { useDeviceFacts, versionText } from './useDeviceFacts'
import { VersionRow } from './versionRow'

const { svcGateway, svcLeCameraDevice, svcYiKangCamera, svcBackgroundMusicB8, svcSmartLock } =
  SvcType

/**
 * Device types that are asked for a report with command '18' and that can show the name of their
 * Wi-Fi network.
 */
const camerasWithWifi = ['KX61', 'KX62', 'KX63', 'KX64']

/** Requests values that some devices only report on demand. */
function useRequestedReports({ devId, devType }: SvcRecord) {
  // Depends on the id and type instead of the whole record, so a new value in the record doesn't
  // send the commands again. The responses are ignored here.
  useEffect(() => {
    const ask = (svcId: string, cmdId: string) =>
      void sendToDevice(devId, { endpoint: 1, svcId, cmdId, cmdValue: '' })
    if (camerasWithWifi.includes(devType)) ask(svcLeCameraDevice, '18')
    if (hasLockCamera(devType)) ask(svcSmartLock, '13')
  }, [devId, devType])
}

/**
 * Cameras take their strength from the JSON in `attrId18`, other devices from `strength`. With
 * `{"intensity": -60}` a camera uses -60, whatever `strength` is. If the value is missing or the
 * device is offline, the result is `--` without a picture, so an old value isn't shown as current.
 */
function signalOf(record: SvcRecord, strength: unknown): Signal {
  const isCamera = record.svcId === svcLeCameraDevice
  const value = isCamera ? parseJson<{ intensity?: unknown }>(record.attrId18)?.intensity : strength
  if (!isFilled(value) || !isOnline(record)) return { text: '--' }
  const { text, picture } = isCamera ? lcGetRssiInfo(value) : getRssiInfo(value)
  return { text: `${text} (${withUnit(String(value))})`, picture }
}

/** Models of gateways that report the version of their radio software. */
const gatewaysWithStack = ['gwq49', 'gwq44']

/** Section with details of a device, such as its id, version and signal strength. */
function Information({ record }: { record: SvcRecord }) {
  const { devId, devType, svcId, devOwner } = record
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  // Empty while loading. `Number(undefined)` is NaN and thus not 4, so the signal row is already
  // there for devices other than gateways. If the protocol then turns out to be 4, the row
  // disappears, except for `svcLeCameraDevice`.
  const facts = useDeviceFacts(devId)
  // For this camera type `attrId3` replaces the device id in the first row of facts; without a
  // value there, the row falls back to `devId`.
  const ownNumber = svcId === svcYiKangCamera ? String(record.attrId3 || '') : ''
  const isCameraWithWifi = svcId === svcLeCameraDevice && camerasWithWifi.includes(devType)
  useRequestedReports(record)

  return (
    <Section title={lan_str('device_details_information')}>
      {hasLockCamera(devType) && <LockCameraFacts devId={devId} />}
      <Fact label={lan_str('device_details_namber')} value={ownNumber || devId} selectable />
      <Fact label={lan_str('device_82_type_set')} value={devType} />
      <Fact label={lan_str('device_gateway')} value={devOwner} selectable />
      <VersionRow record={record} text={versionText(facts)} />
      {gatewaysWithStack.includes(devType) && isFilled(record.attrId35) && (
        <Fact label={lan_str('gw_ncp_stack_version')} value={String(record.attrId35)} />
      )}
      {config.partnerId === 'tovik_app' && language === 'cn' && (
        <>
          <Fact label={lan_str('house_brand')} value={getBrandName(facts.brand)} />
          <Fact label={lan_str('house_manufacturer')} value={getManuName(facts.maker)} />
        </>
      )}
      {svcId !== svcGateway && (svcId === svcLeCameraDevice || Number(facts.protocol) !== 4) && (
        <SignalFact {...signalOf(record, facts.signal)} />
      )}
      {isCameraWithWifi && (
        <Fact
          label={lan_str('device_camera_wifi_name')}
          value={parseJson<{ ssid?: string }>(record.attrId18)?.ssid}
        />
      )}
    </Section>
  )
}

/**
 * One row below the details. `run` starts after the user has agreed to `question`.
 */
interface Action {
  label: TextKey
  question: Question
  /** Runs the action. On an error it shows a toast and returns false. */
  run(): Promise<boolean>
}

/**
 * Sends one command to the endpoint of the record. The toast on refusal is what `Action.run`
 * promises for a false result.
 */
async function send({ devId, ep }: SvcRecord, cmdId: string, cmdValue: unknown) {
  const isAccepted = await sendCommands(devId, ep, [{ cmdId, cmdValue }])
  if (!isAccepted) showRequestFailed()
  return isAccepted
}

/**
 * The parts that both restart actions share; the caller adds `run`. Without `text` the question
 * has no explanation below its title.
 */
const restart = (text?: TextKey): Pick<Action, 'label' | 'question'> => ({
  label: 'device_ykmy_reboot',
  question: { title: 'device_ykmy_reboot', text, agree: 'confirm_restart' },
})

/**
 * Builds the actions in the order they are shown, with the removal first. A record can match
 * several of the conditions or none, and an empty list leaves out the whole section.
 */
function actionsOf(record: SvcRecord): Action[] {
  const { devId, devType, svcId, cmds } = record
  const actions: Action[] = []
  const removal = removalOf(record)
  if (removal) {
    const { label, question, remove } = removal
    // In a demo home the action ends with false before `remove` is called.
    actions.push({ label, question, run: async () => !blockedInDemoHome() && remove(record) })
  }
  // The restart depends on the commands that the record lists, so a camera without `cmds` or
  // without '16' gets no such row.
  if (svcId === svcLeCameraDevice && cmds?.includes('16')) {
    const channel = parseJson<{ channelId?: unknown }>(record.attrId1)
    // If `attrId1` yields no object the id is empty, an object without `channelId` gives '0', and
    // `{"channelId": 3}` gives '3'.
    const channelId = channel ? String(channel.channelId ?? '0') : ''
    actions.push({
      ...restart(devType === 'KX63' ? 'kx63_restart_device' : undefined),
      run: () => send(record, '16', { type: devType, channelId }),
    })
  }
  // Restoring ends with removing the device, so it is offered just for records that have a
  // removal.
  if (svcId === svcYiKangCamera && removal) {
    actions.push({
      label: 'device_floorheat_restore_factory',
      question: {
        title: 'device_floorheat_restore_factory',
        text: 'device_floorheat_restore_factory_hint',
        agree: 'confirm_restore',
        isRisky: true,
      },
      async run() {
        if (blockedInDemoHome()) return false
        // Tells the device to restore itself before it is removed. This call isn't awaited; the
        // result of the removal decides what the action returns.
        TovikSDKManager.equesNotifyDevRestore(devId)
        return removal.remove(record)
      },
    })
  }
  if (svcId === svcBackgroundMusicB8)
    actions.push({ ...restart(), run: () => send(record, '9', '4') })
  return actions
}

function ActionRow({ label, question, run }: Action) {
  const { ask } = useSheets()
  const [isBusy, begin] = useBusy()
  // Declining the question stops here. `begin` covers the action but not the question, so the row
  // is disabled and shows the spinner from the moment the user has agreed.
  const press = async () => void ((await ask(question)) && (await begin(run)))

  return (
    <Row disabled={isBusy} style={styles.action} onPress={() => void press()}>
      {isBusy ? (
        <ActivityIndicator size="small" color={Colors.red} />
      ) : (
        <Text style={styles.label}>{lan_str(label)}</Text>
      )}
    </Row>
  )
}

/** Last section of a device's settings: details, and actions such as restart and delete. */
export function ZMSvcMoreView({ record }: { record: SvcRecord }) {
  const actions = actionsOf(record)
  return (
    <SheetProvider>
      <Information record={record} />
      {actions.length > 0 && (
        <Section>
          {actions.map((action) => (
            <ActionRow key={`${record.devId}_${record.ep}_${action.label}`} {...action} />
          ))}
        </Section>
      )}
    </SheetProvider>
  )
}

const styles = StyleSheet.create({
  action: { justifyContent: 'center' },
  label: { ...Type.row, color: Colors.red, textAlign: 'center' },
})

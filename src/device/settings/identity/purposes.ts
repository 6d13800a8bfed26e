/*
 * Reads, names and changes the purpose of an endpoint, which is its service type. usePurposes
 * reads the possible types from attribute '3', and changePurpose writes the chosen one to
 * attribute '4'; both build the address with purposeFeature. The record isn't updated here, so
 * svcId keeps the old type until the store changes.
 */
import { sendToDevice, changeFeatures, readFeatures } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { parseList } from '@/app/store/values'
import { awaitSleep } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import { UI, useQuery } from '@/ui'

import { showFailure } from '../../commands'

/** Purposes that a button of a wall switch can have: service type → label. */
export const SwitchPurposeTable: Record<string, TextKey> = {
  [SvcType.svcSwitch]: 'switch_switch_mode',
  [SvcType.svcDualControlBtn]: 'switch_band_mode',
  [SvcType.svcSceneBtn]: 'device_mode_scenes',
  [SvcType.svcMagnetCurtainOpen]: 'home_magnet_curtain_switch_on',
  [SvcType.svcMagnetCurtainClose]: 'home_magnet_curtain_switch_off',
  [SvcType.svcFreshAir]: 'home_magnet_centilation',
  [SvcType.svcExhaust]: 'home_magnet_exhaust',
  [SvcType.svcFan]: 'home_magnet_fan',
  [SvcType.svcWaterPump]: 'home_magnet_water_pump',
  [SvcType.svcSocket]: 'device_socket',
  [SvcType.svcTV]: 'home_magnet_tv',
  [SvcType.svcWaterHeater]: 'home_magnet_water_heater',
  [SvcType.svcElectricKettle]: 'home_magnet_kettle',
  [SvcType.svcColorLight]: 'device_0_10v_light_color',
  [SvcType.svcWarmLight]: 'device_0_10v_thermostat',
  [SvcType.svcCurtainController]: 'home_curtain',
  [SvcType.svcCurtainMotor]: 'device_use_curtain_on',
  [SvcType.svcCurtainBinding]: 'device_bind_curtain',
  [SvcType.svcDimmingBtn]: 'device_0_10v_home',
  [SvcType.svcDimmingBinding]: 'knob_dimming_bind',
  [SvcType.svcWarmLightBinding]: 'knob_dimming_thermostat',
  [SvcType.svcDoorbellBtn]: 'device_doorbell_button_name',
  [SvcType.svcCentralControlBtn]: 'device_switch_group',
  [SvcType.svcBindingBtn]: 'device_switch_strong_bind',
  [SvcType.svcWarmLightController]: 'device_0_10v_thermostat',
  [SvcType.svcColorLightController]: 'device_0_10v_light_color',
}

/**
 * A type outside the table gives an empty string, which callers can test to see that there is no
 * label.
 */
export function purposeName(code: string) {
  const key = SwitchPurposeTable[code]
  return key ? lan_str(key) : ''
}

const purposeFeature = (endpoint: number, attrId: string) => ({ endpoint, featureId: '8', attrId })

async function readPurposes({ devId, ep }: Pick<SvcRecord, 'devId' | 'ep'>) {
  const [{ status, attrValue }] = await readFeatures(devId, purposeFeature(ep, '3'))
  // Any status other than 0 gives an empty list. String lets the codes match svcId and the keys of
  // the table even if the list holds numbers.
  const codes = status === 0 ? parseList<unknown>(attrValue).map(String) : []
  // Sorts by number, because as text '10' would come before '9'.
  return codes.sort((a, b) => Number(a) - Number(b))
}

/** Purposes that the endpoint can have: undefined while loading, empty after an error. */
export function usePurposes({ devId, ep, svcId }: SvcRecord) {
  // readPurposes ignores svcId; it is passed so that the query's input differs once the purpose
  // has changed.
  const { data, hasFailed } = useQuery({ devId, ep, svcId }, readPurposes)
  // An empty list makes PurposeRow hide itself, whereas undefined would look like loading.
  return hasFailed ? [] : data
}

/**
 * New lamp type → other lamp type. Both types of lamps share one wire, so the other lamp is
 * switched off before the purpose changes.
 */
const otherLamp: Record<string, string> = {
  [SvcType.svcColorLight]: SvcType.svcWarmLight,
  [SvcType.svcWarmLight]: SvcType.svcColorLight,
}
const SWITCH_OFF_TIME = 500

/**
 * For example, a change to svcWarmLight sends command '2' to svcColorLight on the same endpoint,
 * pauses, and then writes the new type. A type that isn't in otherLamp is written right after the
 * confirmation.
 */
export async function changePurpose({ devId, ep, svcId }: SvcRecord, code: string) {
  const isSure = await UI.confirm({
    title: lan_str('device_switch_purpose'),
    bodyText: lan_str('device_switch_purpose_hint'),
    confirmLabelText: lan_str('smart_switch'),
  })
  // Choosing the current purpose sends nothing, even when confirmed.
  if (!isSure || code === svcId) return
  const lamp = otherLamp[code]
  if (lamp) {
    // Not awaited: the other lamp may not exist, and then nothing replies.
    void sendToDevice(devId, { endpoint: ep, svcId: lamp, cmdId: '2', cmdValue: '' })
    // With no reply to wait for, a fixed pause gives the lamp time to switch off before the
    // endpoint changes its type.
    await awaitSleep(SWITCH_OFF_TIME)
  }
  const [{ status }] = await changeFeatures(devId, { ...purposeFeature(ep, '4'), attrValue: code })
  if (status < 0) showFailure(status)
}

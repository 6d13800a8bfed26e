import { HttpClient, withErrorToast } from '@/app/cloud'
import { syncFeatures } from '@/app/gateway/gatewayData'
import {
  sendToDevice,
  sendToGateway,
  currentGatewayId,
  houseCmd,
  NO_ANSWER,
  readFeatures,
} from '@/app/gateway/requests'
import { config } from '@/app/config'
import { store, waitForState, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType } from '@/app/store/svcType'
import { withTimeout } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui'

import { showFailure } from '../commands'
import { OWN_ENDPOINT } from '../ir/remoteKeys'
import { type Question } from './settingRow'

const DELETION_TIMEOUT = 20_000

/** Timeout (ms) for the devices to be reloaded after a deletion with an unknown outcome. */
const RELOAD_TIMEOUT = 5000

/**
 * Checks whether a device, or one of its endpoints, is deleted. This may be true even after an
 * error, as another user may have deleted it. After a timeout, the devices are reloaded to find
 * out.
 */
async function isRemoved(status: number, devId: string, ep?: number): Promise<boolean> {
  if (status >= 0) return true
  const isUnknown = status === NO_ANSWER
  if (isUnknown) void syncFeatures(currentGatewayId())
  const isTarget = (one: SvcRecord) => one.devId === devId && (ep === undefined || one.ep === ep)
  const isGone = await waitForState(
    ({ devStore }) => !Object.values(devStore.sevmap).some(isTarget) || undefined,
    isUnknown ? RELOAD_TIMEOUT : 0,
  )
  if (!isGone) showFailure(status)
  return !!isGone
}

/** Deletes a device from the gateway. On an error it shows a toast and returns false. */
export async function deleteDevice(devId: string): Promise<boolean> {
  const request = new Promise<number>((resolve) =>
    TovikSDKManager.dev_deleteDeviceRequest(devId, (error, code) => {
      log.info(`device deleted: ${error ?? code}`)
      // With any other code, the gateway may still delete the device, so its report decides.
      const isClear = !error && code !== undefined && code <= 0
      resolve(isClear ? code : NO_ANSWER)
    }),
  )
  const status = await withTimeout(DELETION_TIMEOUT, request).catch(() => NO_ANSWER)
  return isRemoved(status, devId)
}

/** Removes a child gateway, with all its devices, from the main gateway. */
export async function deleteGateway({ devId }: Pick<SvcRecord, 'devId'>): Promise<boolean> {
  const [{ status }] = await sendToGateway(houseCmd('12', devId))
  return isRemoved(status, devId)
}

/**
 * Deletes a remote of an IR blaster. Depending on how the blaster is connected, the remote is
 * stored in the cloud or in the blaster itself.
 */
export async function deleteRemote({ devId, ep }: SvcRecord): Promise<boolean> {
  const [{ attrValue }] = await readFeatures(devId, { endpoint: 0, featureId: '3', attrId: '3' })
  if (Number(attrValue) === 4) {
    const path = '/iot/v7/device/ir/endpoint'
    return !!(await withErrorToast(
      HttpClient.delete(path, { deviceId: devId, endpoint: String(ep) }),
    ))
  }
  const [{ status }] = await sendToDevice(devId, ofEndpoint(ep, SvcType.svcInfraredCodeLibrary))
  return isRemoved(status, devId, ep)
}

const ofEndpoint = (ep: number, svcId: string) => ({
  endpoint: OWN_ENDPOINT,
  svcId,
  cmdId: '2',
  cmdValue: String(ep),
})

async function deleteNode({ devId, ep }: SvcRecord): Promise<boolean> {
  const [{ status }] = await sendToDevice(devId, ofEndpoint(ep, SvcType.svcSerialTranslatorConfig))
  return isRemoved(status, devId, ep)
}

const isSharedWithUs = ({ share, devOwner }: SvcRecord) =>
  !!Number(share) && !!devOwner && devOwner !== currentGatewayId()

async function deleteWhole(record: SvcRecord): Promise<boolean> {
  const { devId, devType, ep, devOwner = '' } = record
  if (isSharedWithUs(record)) {
    const share = { deviceId: devId, deviceType: devType, epNum: String(ep), shareGwId: devOwner }
    return !!(await withErrorToast(HttpClient.delete('/iot/v7/device/share', share)))
  }
  if (devType === 'ykmy') {
    const hasBattery = attribute(record, 4) === '66'
    TovikSDKManager.equesDelDeviceWithBid(hasBattery ? attribute(record, 5) : devId)
  }
  return deleteDevice(devId)
}

interface Removal {
  label: TextKey
  question: Question
  remove(record: SvcRecord): Promise<boolean>
}

const risky = (title: TextKey, text: TextKey): Question => ({
  title,
  text,
  agree: 'device_delete_ok',
  isRisky: true,
})

const panel = (text: TextKey): Removal => ({
  label: 'house_delete_child_gateway',
  question: { title: 'delete_sub_gw_title', text },
  remove: deleteGateway,
})
const panels: Partial<Record<string, Removal>> = {
  gwq48: panel('delete_sub_gw_msg'),
  gwq49: panel('delete_sub_gw_msg_lmx'),
}

const removals = {
  gateway: {
    label: 'house_delete_child_gateway',
    question: risky('house_delete_child_gateway', 'house_delete_gateway_hint'),
    remove: deleteGateway,
  },
  remote: {
    label: 'wifi_infrared_delete',
    question: risky('wifi_infrared_delete', 'device_is_delete_really'),
    remove: deleteRemote,
  },
  node: {
    label: 'message_delete',
    question: risky('message_delete', 'device_is_delete_really'),
    remove: deleteNode,
  },
  device: {
    label: 'device_delete',
    question: risky('device_delete', 'device_delete_hint'),
    remove: deleteWhole,
  },
} satisfies Record<string, Removal>

const blasters = ['IF02', 'YK01', '22', '24']
const gatewaysWithDevices = ['gwq47', 'gwq48', 'gwq49']

/** How to delete the shown service; undefined if it can't be deleted from here. */
export function removalOf({ devId, devType, ep, svcId }: SvcRecord): Removal | undefined {
  const isPart = Number(ep) !== OWN_ENDPOINT
  if (gatewaysWithDevices.includes(devType) && Number(ep) !== 1) return undefined
  if (svcId === SvcType.svcGateway && devId === currentGatewayId()) return undefined
  const gateway = panels[devType] ?? (svcId === SvcType.svcGateway ? removals.gateway : undefined)
  // Deleting a gateway also deletes its devices, so only administrators can do this.
  if (gateway) return store.getState().gwStore.houseInfo.isAdmin ? gateway : undefined
  if (isPart && (svcId === SvcType.svcInfraredLearning || blasters.includes(devType)))
    return removals.remote
  if (isPart && devType === 'PE') return removals.node
  return removals.device
}

/** True in the demo house, where nothing can be deleted; also shows a toast that says so. */
export function blockedInDemoHome(): boolean {
  const isDemoHouse = !!config.experienceGwId && currentGatewayId() === config.experienceGwId
  if (isDemoHouse) UI.Toast(lan_str('device_mivo_experience_unsupport'), 3000, false, 'center')
  return isDemoHouse
}

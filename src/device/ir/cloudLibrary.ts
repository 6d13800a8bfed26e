import { withRefusalToast, HttpClient } from '@/app/cloud'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { isConnected, NO_ANSWER, sendToDevice } from '@/app/gateway/requests'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str, type TextKey } from '@/i18n'

import { AIR_CONDITIONER, saveRemote, type NewRemote } from './newRemote'
import { OWN_ENDPOINT } from './remoteKeys'
import { modes } from './trial'

/** Key (button) of a remote in an infrared code set: its name, and the code that a press sends. */
export interface TestKey {
  kn: string
  src: string
  order?: number | string
}

const names: Partial<Record<string, TextKey>> = {
  ...modes,
  on: 'device_sweeping_on',
  off: 'device_sweeping_off',
}

/**
 * Label for a key of an air conditioner's remote. In the code library, "u1" and "u0" switch the
 * vertical swing on and off, and "l1" and "l0" the horizontal swing.
 */
export function keyName(key: string) {
  if (/[ul]0/.test(key)) return lan_str('infrared_swing_off')
  if (/[ul]1/.test(key)) return lan_str('infrared_swing_on')
  const name = names[key]
  return name ? lan_str(name) : key
}

export interface CodeLibrary {
  codeLib: string
  model: string
  rcCommand: TestKey[]
}

const type = String(AIR_CONDITIONER)

/** Drops code sets without keys: the user couldn't try them. */
const usable = (libraries: CodeLibrary[] = []) =>
  libraries.filter(({ rcCommand }) => rcCommand?.length)

export async function librariesOf({ deviceId, brandId }: NewRemote) {
  const reply = await withRefusalToast(
    HttpClient.get<{ codeLibs?: CodeLibrary[] }>('/iot/v7/device/ir/part-codelib', {
      type,
      brandId,
      deviceId,
    }),
  )
  return reply && usable(reply.data?.codeLibs)
}

/** Sends a code through the IR blaster; returns true if the cloud accepted the request. */
export async function tryKey({ deviceId }: NewRemote, { src }: TestKey) {
  void makeVibration()
  const reply = await withRefusalToast(
    HttpClient.post('/iot/v7/device/ir/control', { deviceId, code: src }),
  )
  return !!reply
}

export const saveLibrary = ({ deviceId, name }: NewRemote, { codeLib }: CodeLibrary) =>
  saveRemote({ deviceId, codeLib, svcId: SvcType.svcAirConditioner, svcName: name })

const LEARN_TIMEOUT = 25_000
const [LEARN, STOP] = ['4', '5']
const order = (deviceId: string, cmdId: string) =>
  sendToDevice(deviceId, { endpoint: OWN_ENDPOINT, svcId: SvcType.svcInfraredCodeLibrary, cmdId })

/**
 * Puts the IR blaster into learning mode and waits for the code of the next key that the user
 * presses on a remote in front of it. `isListening` resolves to false if the blaster hasn't
 * accepted the command.
 */
export function learnCode(deviceId: string) {
  const code = waitForEvent(
    'svc_attrsChangeCallback',
    ({ devId, attrsInfo }) => {
      const learned = attrsInfo.find(
        ({ svcId, attrId, attrValue }) =>
          svcId === SvcType.svcInfraredCodeLibrary && String(attrId) === '6' && isFilled(attrValue),
      )
      return devId === deviceId && learned ? String(learned.attrValue) : undefined
    },
    LEARN_TIMEOUT,
  )
  const isListening = order(deviceId, LEARN).then(([{ status }]) => {
    // Without a link, the command hasn't been sent.
    if (status < (isConnected() ? NO_ANSWER : 0)) code.stop()
    return status >= 0
  })
  return {
    isListening,
    stop: code.stop,
    result: code.result.then((learned) => {
      void order(deviceId, STOP)
      return learned
    }),
  }
}

interface Match {
  /** Key that the user has to press next, if the learned key wasn't enough to find the code set. */
  nextCmpKey?: string
  codeLibs?: CodeLibrary[]
}

/**
 * Sends a learned key to the cloud, which returns either the next key to learn or the matching code
 * sets. Returns undefined on any error; shows a toast only if the cloud has rejected the request.
 */
export async function compare({ deviceId, brandId }: NewRemote, cmpKey: string, code: string) {
  const reply = await withRefusalToast(
    HttpClient.post<Match>('/iot/v7/device/ir/match', { deviceId, type, brandId, cmpKey, code }),
  )
  if (!reply) return undefined
  const { nextCmpKey, codeLibs } = reply.data ?? {}
  return nextCmpKey ? { nextKey: nextCmpKey } : { libraries: usable(codeLibs) }
}

import { withRefusalToast, HttpClient } from '@/app/cloud'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { sendToDevice } from '@/app/gateway/requests'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { makeVibration } from '@/app/utils/vibration'
import { lan_str, type TextKey } from '@/i18n'

import { AIR_CONDITIONER, saveRemote, type NewRemote } from './newRemote'
import { OWN_ENDPOINT } from './remoteKeys'
import { modes } from './trial'

/** One press of a key, as infrared code. */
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

/** Swinging is "u" or "l" in the library, for up and down or left and right. */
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

/** Nothing can be tried, or chosen, of a library without a key. */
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

/** Has the blaster send a code; true when it did. */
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

/** The code of the next key that is pressed in front of the blaster, and whether it listens at all. */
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
    if (status < 0) code.stop()
    return status >= 0
  })
  return {
    isListening,
    stop: code.stop,
    word: code.result.then((learned) => {
      void order(deviceId, STOP)
      return learned
    }),
  }
}

interface Match {
  /** The key that has to be heard as well. */
  nextCmpKey?: string
  codeLibs?: CodeLibrary[]
}

/** What the cloud makes of a learned key; nothing when it refuses, which is told. */
export async function compare({ deviceId, brandId }: NewRemote, cmpKey: string, code: string) {
  const reply = await withRefusalToast(
    HttpClient.post<Match>('/iot/v7/device/ir/match', { deviceId, type, brandId, cmpKey, code }),
  )
  if (!reply) return undefined
  const { nextCmpKey, codeLibs } = reply.data ?? {}
  return nextCmpKey ? { nextKey: nextCmpKey } : { libraries: usable(codeLibs) }
}

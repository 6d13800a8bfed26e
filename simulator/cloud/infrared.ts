/*
 * Answers infrared requests: fixed brands and code libraries for choosing a remote, and changes to
 * the endpoints of a real simulated device. The catalogue comes from constants and needs no
 * device. The other routes go through `blaster`, which refuses a device without the code library
 * service.
 */
import { SvcType } from '../../src/app/store/svcType'
import { Refusal } from '../refusal'
import { type Call, type Routes } from './call'
import { code } from './codes'
import { deviceOf } from './device'

/**
 * The brand route makes one group per brand and names it by the first letter, so two names with
 * the same letter would give two equal groups. Ids are positions counted from 1: Cedar is "3".
 */
const brands = ['Alder', 'Birch', 'Cedar', 'Hazel', 'Juniper', 'Maple', 'Rowan', 'Willow']
/**
 * `src` joins the library number and the position of the key: "off" in library 3 gives "31".
 */
const libraries = [1, 2, 3].map((number) => ({
  codeLib: `L${number}`,
  model: `Model ${number}`,
  rcCommand: ['on', 'off', 'cold', 'hot', 'u0', 'l1'].map((kn, order) => ({
    kn,
    src: `${number}${order}`,
    order,
  })),
}))

function blaster(call: Call) {
  const services = [...deviceOf(call).device.services.values()]
  const found = services.find(({ type }) => type.svcId === SvcType.svcInfraredCodeLibrary)
  if (!found) throw new Refusal(code.deviceUnknown)
  return found
}

/**
 * Button tested on the old remote → button to test next. One button isn't enough to identify the
 * remote.
 */
const nextKey: Record<string, string> = { on: 'off' }

export const infraredRoutes: Routes = {
  'GET /iot/v7/device/ir/brand': () => ({
    brands: brands.map((brandName, index) => ({
      groupName: brandName[0],
      group: [{ brandId: String(index + 1), brandName }],
    })),
  }),
  'POST /iot/v7/device/ir/match': (call) => ({
    nextCmpKey: nextKey[call.text('cmpKey')],
    codeLibs: libraries,
  }),
  'GET /iot/v7/device/ir/part-codelib': () => ({ codeLibs: libraries }),
  'POST /iot/v7/device/ir/control': (call) => void blaster(call),
  'POST /iot/v7/device/ir/endpoint': (call) => {
    const svcId = call.text('svcId')
    // A TV remote (89) starts empty: the phone writes its code ids into attributes 1–4 afterwards.
    const values = svcId === SvcType.svcTVRemote ? { 1: '', 2: '', 3: '', 4: '' } : {}
    blaster(call).addEndpoint(svcId, call.text('svcName'), values)
  },
  'POST /iot/v7/device/ir/custom/endpoint': (call) => {
    blaster(call).addEndpoint('51', call.text('svcName'), { 1: [] }, call.text('imageUrl'))
  },
  'DELETE /iot/v7/device/ir/endpoint': (call) => {
    // A falsy result means that nothing was removed, which the phone learns as a bad request.
    if (!blaster(call).removeEndpoint(Number(call.text('endpoint'))))
      throw new Refusal(code.badRequest)
  },
}

/*
 * Simulates an infrared code library with made-up brands, and the pairing of blasters. A phone
 * goes from a brand's `bid` to its code sets and from a set's `rid` to the buttons; these ids are
 * computed from one another, so no state is kept. Pairing depends on `letsIn` accepting the Wi-Fi
 * credentials.
 */
import { randomBytes } from 'node:crypto'
import { type InfraredOperations } from '../../../src/platform/bridge/types'
import { asText } from '../../values'
import { after, type Library } from './library'
import { letsIn } from '../../networks'

const TELEVISION = 2

const makers = ['Alder', 'Birch', 'Cedar', 'Hazel', 'Juniper', 'Maple', 'Rowan', 'Willow']
/**
 * Brand ids run from 101 to 108, in the order of the names.
 */
const brands = makers.map((name, place) => ({ bid: 101 + place, name }))

/**
 * Each brand has three sets of infrared codes. For televisions, the sets are in two groups: remotes
 * of the second group have no buttons for source and home.
 */
const sets = [1, 2, 3]
/**
 * Sets 1 and 2 share a group and set 3 has its own: brand 101 has the groups 1011 and 1012.
 */
const groupOf = (bid: unknown, set: number) => Number(bid) * 10 + (set < 3 ? 1 : 2)

/**
 * Both ends are included: 17 to 30 gives 14 temperatures.
 */
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, place) => from + place)
const changing = { speed: [1, 2, 3], temperature: range(17, 30) }

const usualKeys = ['power', 'up', 'down', 'left', 'right', 'ok', 'back']
const moreKeys = ['ch-', 'ch+', 'vol-', 'vol+']

const timeToJoin = 5
const timeToGiveUp = 30

/** Library for infrared remotes: finds the codes for each brand, and pairs infrared blasters. */
export const infrared: Library<InfraredOperations> = {
  importYaokanDeviceDid: () => undefined,
  yaokan_getBrandList: () => ({ info: brands }),
  // A positive `group` selects the sets of that group, a negative one gives the first set of each
  // group, and anything else gives all sets. For televisions of brand 101, a negative group gives
  // the `rid`s 1011 and 1013; for other appliances, all sets have group 0, so only the first
  // remains.
  yaokan_getRemoteCodeLibraryList: ([, tid, bid, group]) => {
    const all = sets.map((set) => ({
      rid: `${asText(bid)}${set}`,
      gid: Number(tid) === TELEVISION ? groupOf(bid, set) : 0,
    }))
    if (Number(group) > 0) return { info: all.filter(({ gid }) => gid === Number(group)) }
    // Comparing with the previous set is enough because sets of a group are adjacent. The first
    // set has no predecessor, so it is kept.
    const isFirst = ({ gid }: { gid: number }, place: number) => all[place - 1]?.gid !== gid
    return { info: Number(group) < 0 ? all.filter(isFirst) : all }
  },
  yaokan_getACRemoteDetails: () => ({
    remoteDetail: {
      rc_command: {
        attributes: {
          auto: { speed: [], temperature: [] },
          cold: changing,
          dry: { speed: [], temperature: [] },
          wind: { speed: [1, 2, 3], temperature: [] },
          hot: changing,
        },
      },
    },
  }),
  yaokan_getRemoteDetails: ([, , rid]) => {
    // A `rid` ends in its set number, so 3 at the end means the second group, whose remotes lack
    // these two buttons.
    const keys = [...usualKeys, ...moreKeys, ...(/3$/.test(asText(rid)) ? [] : ['signal', 'boot'])]
    return { remoteDetail: { rcCmdAll: keys.map((value) => ({ value })) } }
  },
  yaokan_matchACRemoteControl: () => undefined,
  yaokan_matchACRemoteControlUD: () => undefined,
  yaokan_matchACRemoteControlLR: () => undefined,
  yaokan_matchACRemoteControlPower: () => undefined,
  yaokan_matchRemoteControlCmd: () => undefined,

  // With wrong credentials the promise never settles, so the phone has to give up by itself.
  // `smartConfig_initApSsid` reports an error instead.
  yaokan_setWifiWithSsid: ([ssid, password]) =>
    letsIn(asText(ssid), asText(password))
      ? after(timeToJoin, () => ({
          info: {
            macAddress: `YK01${randomBytes(4).toString('hex').toUpperCase()}`,
            did: randomBytes(6).toString('hex'),
          },
        }))
      : new Promise(() => {}),
  smartConfig_initApSsid: ([ssid, , password]) =>
    letsIn(asText(ssid), asText(password))
      ? after(timeToJoin, () => ({
          result: { isCancelled: 0, isSuc: 1, bssid: `if02${randomBytes(4).toString('hex')}` },
        }))
      : after(timeToGiveUp, () => ({ result: 'error' })),
}

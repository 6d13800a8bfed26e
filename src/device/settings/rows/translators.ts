/*
 * Declares the rows of contact, relay, serial and infrared translators. Besides reading the
 * record, some rows count the services in the store that belong to the same device, and refuse a
 * press with a toast once a limit is reached. Infrared rows are chosen by device type, and each
 * type leads to the screens of its own code library.
 */
import { store, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { isFilled, wholeNumber } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'

import { AIR_CONDITIONER, TELEVISION } from '../../ir/newRemote'
import { endpoint, isOn, leadsTo, toggle, type SettingRow, type SwitchRow } from '../settingRow'

const position = (isOpen: boolean) =>
  lan_str(isOpen ? 'device_translator_on' : 'device_translator_off')

/** Number of endpoints of these types on the same device. */
const countOf = ({ devId }: SvcRecord, ...types: SvcId[]) =>
  Object.values(store.getState().devStore.sevmap).filter(
    (other) => other.devId === devId && types.includes(other.svcId),
  ).length

export const contactInput: SettingRow[] = [
  toggle('device_translator_normal_status', 1, '1', {
    text: (record) => position(isOn(1)(record)),
    hint: (record) =>
      lan_str(isOn(1)(record) ? 'device_translator_no_alarm_off' : 'device_translator_no_alarm_on'),
  }),
]

/**
 * Switch for the state of a relay after a power cut. It is shown if the device has both attributes
 * of the relay.
 */
const relay = (label: TextKey, channel: 1 | 2): SwitchRow => {
  // Channel 1 uses attributes 1 and 2, channel 2 uses 3 and 4; the even one holds the switch
  // position. This local number hides the imported `attribute` function within `relay`.
  const attribute = channel * 2
  return {
    kind: 'switch',
    label,
    shownIf: (record) =>
      isFilled(record[`attrId${attribute - 1}Range`]) &&
      isFilled(record[`attrId${attribute}Range`]),
    value: isOn(attribute),
    text: (record) => position(isOn(attribute)(record)),
    // Both channels share one command id, so the channel travels in the value. The state is a
    // number here, unlike the text that `toggle` sends.
    command: (on) => ({ cmdId: '3', cmdValue: { channel, status: on ? 1 : 0 } }),
  }
}

export const contactOutput: SettingRow[] = [
  relay('device_initial_action_1', 1),
  relay('device_initial_action_2', 2),
  { kind: 'note', label: 'device_button_hint', startsCard: true },
]

const MOST_NODES = 10

export const serialPort: SettingRow[] = [
  {
    kind: 'command',
    label: 'device_translator_add_node',
    isNeverFaded: true,
    // With 9 nodes the press goes through; with 10 it only shows the text, which receives the
    // count as `name`.
    obstacle(record) {
      const name = countOf(record, SvcType.svcSerialTranslator)
      return name < MOST_NODES ? undefined : lan_str('device_add_quantity', { name })
    },
    command: () => ({ cmdId: '1' }),
  },
  leadsTo('device_translator_parameter_set', 'Translate_USB_set', endpoint, { isNeverFaded: true }),
]

/**
 * Device types of IR blasters: the first type uses an external library of IR codes, the second one
 * uses the library in our cloud.
 */
const OTHER_LIBRARY = 'YK01'
const OWN_LIBRARY = 'IF02'
const MOST_REMOTES = 10
/**
 * Air conditioners and learned remotes count together towards the limit.
 */
const remotes = (record: SvcRecord) =>
  countOf(record, SvcType.svcAirConditioner, SvcType.svcInfraredLearning)

const noRoom = () => lan_str('wifi_infrared_add_no_space')
const fromLibrary = {
  isNeverFaded: true,
  obstacle: (record: SvcRecord) => (remotes(record) < MOST_REMOTES ? undefined : noRoom()),
} as const

/**
 * The device id goes under `deviceId` here, whereas `endpoint` calls it `devId`, so the two can't
 * be swapped.
 */
const target = ({ devId, ep, svcId }: SvcRecord) => ({ epNum: ep, svcId, deviceId: devId })

/** Params for adding a remote; `tid` is the id of the appliance type in the code library. */
function remoteOf(record: SvcRecord, tid: number) {
  const did = attribute(record, 8)
  // This call is a side effect of computing the params: it runs on a press, just before the
  // navigation, and not when the row is rendered.
  TovikSDKManager.importYaokanDeviceDid(did, record.devId)
  return { ...target(record), did, tid }
}

/**
 * Two rows share a label and kind, which together form the React key. Their conditions exclude
 * each other, so both never appear at once.
 */
export const infrared: SettingRow[] = [
  leadsTo('infrared_transponder_add_remote_control', 'Infrared_Brand', target, {
    ...fromLibrary,
    shownIf: ({ devType }) => devType === OWN_LIBRARY,
  }),
  leadsTo(
    'infrared_transponder_add_remote_control',
    'Yaokan_Infrared_Brand',
    (record) => remoteOf(record, AIR_CONDITIONER),
    { ...fromLibrary, shownIf: ({ devType }) => devType === OTHER_LIBRARY },
  ),
  leadsTo(
    'infrared_transponder_add_remote_tv',
    'Yaokan_Infrared_Brand',
    (record) => remoteOf(record, TELEVISION),
    { ...fromLibrary, shownIf: ({ devType }) => devType === OTHER_LIBRARY },
  ),
  leadsTo(
    'device_wifi_infrared_add',
    'Infrared_Custom_Control',
    ({ devId, svcId }) => ({ svcId, deviceId: devId }),
    {
      isNeverFaded: true,
      // A record without a device type gets no row at all from this list.
      shownIf: ({ devType }) => !!devType && devType !== OTHER_LIBRARY,
      obstacle(record) {
        // Here the device itself states the limit. If attribute 7 is 6, a sixth remote can be
        // added but not a seventh; a limit of 0 blocks every press.
        const room = wholeNumber(record.attrId7)
        if (remotes(record) < room) return undefined
        // Only this combination names the number in the toast; other full devices get the general
        // text.
        return record.devType === OWN_LIBRARY && room === 6
          ? lan_str('device_add_quantity', { name: room })
          : noRoom()
      },
    },
  ),
]

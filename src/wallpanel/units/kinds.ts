/*
 * Describes in tables what can be put on the panel and what each unit there can hold. An offer is
 * what the user chooses, and its `type` leads to the unit kind with the number of slots, the
 * offers for free places and the shape of the picture. The kind's `takes` leads back to offers, so
 * a new offer must fit in both tables.
 */
import { type SvcId } from '@/app/store/svcType'
import { type TextKey } from '@/i18n'

/** Something that can be put on the panel. */
interface Offer {
  name: TextKey
  /** The unit that it makes. */
  type: string
  /** What the panel calls its content. */
  mivoType?: string
  /**
   * Decides which picker the editor opens.
   */
  from: 'device' | 'scene' | 'tile'
  /**
   * Read for offers from devices: the device picker receives them.
   */
  services?: SvcId[]
}

const curtains: SvcId[] = ['12', '79']

/**
 * `satisfies` checks each entry against `Offer` but keeps the exact keys, from which `OfferName`
 * is made.
 */
export const offers = {
  light: {
    name: 'home_light',
    type: 'switch1',
    mivoType: 'light',
    from: 'device',
    services: ['1', '26', '30', '46', '52'],
  },
  socket: {
    name: 'device_socket',
    type: 'switch1',
    mivoType: 'socket',
    from: 'device',
    services: ['9'],
  },
  scene: { name: 'smart_scenes', type: 'switch1', mivoType: 'scene', from: 'scene' },
  group: { name: 'zuzezi_complex', type: 'switch1', mivoType: 'class', from: 'tile' },
  moodLight: {
    name: 'zuzezi_ambient_light',
    type: 'light1',
    from: 'device',
    services: ['26', '52', '53'],
  },
  moodGroup: {
    name: 'home_shortcut_color_light',
    type: 'light2',
    mivoType: 'light2',
    from: 'tile',
  },
  climate: { name: 'device_hvac', type: 'ac1', from: 'device', services: ['3', '4', '5'] },
  lock: { name: 'device_smartlock', type: 'lock1', from: 'device', services: ['2'] },
  shade: { name: 'zuzezi_curtain_4', type: 'curtain1', from: 'device', services: curtains },
  middle: { name: 'zuzezi_curtain_1', type: 'curtain2', from: 'device', services: curtains },
  left: { name: 'zuzezi_curtain_2', type: 'curtain3', from: 'device', services: curtains },
  right: { name: 'zuzezi_curtain_3', type: 'curtain4', from: 'device', services: curtains },
} satisfies Record<string, Offer>

export type OfferName = keyof typeof offers
/**
 * Returns the wider `Offer`, so that `services` can be read even for an entry without it, such as
 * `scene`.
 */
export const offerOf = (name: OfferName): Offer => offers[name]
/**
 * Has the order of the table above, which is also the order of the rows on the sheet.
 */
export const allOffers = Object.keys(offers) as OfferName[]

/** What cools, airs and heats has a unit for each. */
export const climateTypes: Partial<Record<SvcId, string>> = { 3: 'ac1', 4: 'vmc1', 5: 'ufh1' }

interface UnitKind {
  slots: 1 | 2
  /** What its free places may take. */
  takes: OfferName[]
  /**
   * Shape of the picture behind the unit. Without it, the card has no picture button.
   */
  picture?: 'square' | 'wide'
  /** The panel puts it there by itself. */
  isFixed?: true
}

const switches: OfferName[] = ['light', 'socket', 'scene', 'group']
const lights: OfferName[] = ['moodLight', 'moodGroup']
const large: OfferName[] = ['climate', 'lock', 'shade']

/**
 * Several offers can lead to one kind: `light` and `socket` both make a `switch1`, whose two slots
 * can then mix them.
 */
const kinds: Partial<Record<string, UnitKind>> = {
  switch1: { slots: 2, takes: switches },
  light1: { slots: 1, takes: lights },
  light2: { slots: 1, takes: lights },
  ac1: { slots: 1, takes: large },
  vmc1: { slots: 1, takes: large },
  ufh1: { slots: 1, takes: large },
  lock1: { slots: 1, takes: large },
  music1: { slots: 1, takes: switches, isFixed: true },
  curtain1: { slots: 1, takes: ['shade'], picture: 'square' },
  curtain2: { slots: 2, takes: ['middle'], picture: 'wide' },
  curtain3: { slots: 2, takes: ['left'], picture: 'wide' },
  curtain4: { slots: 2, takes: ['right'], picture: 'wide' },
}

/** None for an entry that this app doesn't know; it stays as it is. */
export const kindOf = ({ type }: { type?: string }) => kinds[type ?? '']

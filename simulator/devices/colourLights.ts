/*
 * Simulates four lights with colours or shades of white, whose attributes and commands are put
 * together from shared parts. Each spreads the common on and off commands and those of
 * lightModes() into its own. A mode is a record with the look of the light, and the `shows`
 * function of each type translates it into attribute values. The first two lights measure
 * brightness from 0 to 255, the other two have percentages, so levels can't be carried over
 * between them unchanged.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asText, type Fields } from '../values'
import { brighter, brightness } from './dimmer'
import { builtInModes, lightModes } from './lightModes'
import { onOff, power } from './onOff'
import { inRange, type Command, type ServiceType } from './serviceType'

/** RGB colour as "red,green,blue", 0 to 255 each. */
export function isColour(value: unknown): boolean {
  // "255,180,90" passes. Two parts, "256,0,0", a sign or a space after a comma all fail, because
  // each part must be one to three digits and nothing else.
  const parts = String(value).split(',')
  return parts.length === 3 && parts.every((part) => /^\d{1,3}$/.test(part) && Number(part) <= 255)
}

const tells = { '1=1': '010032', '1=0': '010042' }
const afterPowerCut = { name: 'after a power cut', start: '0', range: '0|1' }

/** Built-in colour modes, known to phones by their ids; the first one cycles through all colours. */
const moods: Fields[] = [
  { color: '255,60,60', light: 255 },
  { color: '255,255,255', light: 255 },
  { color: '255,244,214', light: 230 },
  { color: '255,197,120', light: 180 },
  { color: '255,120,40', light: 30 },
  { color: '70,230,180', light: 160 },
  { color: '90,140,255', light: 110 },
  { color: '255,90,150', light: 120 },
  { color: '190,80,255', light: 200 },
]
/** Built-in white modes, numbered from 2: bright, read, warm, night, comfort, darken, white, cold. */
const whites: Fields[] = [
  { temp: '128', light: 255 },
  { temp: '150', light: 230 },
  { temp: '20', light: 180 },
  { temp: '10', light: 25 },
  { temp: '80', light: 160 },
  { temp: '60', light: 60 },
  { temp: '190', light: 255 },
  { temp: '255', light: 230 },
]

/**
 * Command that sets the attribute to the given value. Without a value, it changes the brightness
 * attributes in `levels` by `step`.
 */
function setOrStep(attrId: string, step: number, levels: string[]): Command {
  return {
    // The empty value has to be let through separately, as it asks for a step and is no value of
    // the attribute.
    accepts: (value, service) => value === '' || inRange(service.range(attrId), value),
    run: (value, service) => {
      if (value !== '') return service.set({ [attrId]: value })
      // The limit of 1 keeps a light from being dimmed to nothing: 5 with a step of -10 becomes 1.
      // Each level moves from its own value, so 40 and 95 with a step of 10 become 50 and 100, and
      // their distance shrinks.
      const next = (id: string) => Math.min(100, Math.max(1, Number(service.get(id)) + step))
      // A step also turns the light on, whereas a given value above leaves the power as it is.
      service.set({ 1: '1', ...Object.fromEntries(levels.map((id) => [id, String(next(id))])) })
    },
  }
}

/**
 * The nine moods have the ids 1 to 9, and builtIn has to match the last of them; the first mode
 * that a user creates gets 10. Adding a mood means raising builtIn too.
 */
export const colourLight: ServiceType = {
  svcId: SvcType.svcColorLight,
  name: 'Colour light',
  category: 3,
  devType: 'Db',
  purposes: [SvcType.svcDimmingBtn, SvcType.svcWarmLight],
  attributes: {
    1: power,
    2: { name: 'brightness', start: '180', range: '0~255' },
    3: { name: 'colour', start: '255,180,90' },
    4: {
      name: 'modes',
      start: builtInModes(moods),
    },
    6: { name: 'current mode', start: '' },
  },
  commands: {
    ...onOff,
    4: brightness('2'),
    5: { valueTo: '3', accepts: isColour, assigns: { 1: '1' } },
    ...lightModes({
      list: '4',
      current: '6',
      builtIn: 9,
      // The brightness of a mode may be a number, but attributes hold text: { color: '9,8,7',
      // light: 100 } sets 3 to "9,8,7" and 2 to "100".
      shows: ({ color, light }) => ({ 3: asText(color), 2: asText(light) }),
    }),
    16: brighter('2', 25, 255),
    17: brighter('2', -25, 255),
  },
  messageCodes: tells,
}

/**
 * The eight white modes are numbered from 2, so the last id is 9 here as well, and builtIn says
 * the same. The current mode is in attribute 5, not 6 as for the colour light.
 */
export const warmthLight: ServiceType = {
  svcId: SvcType.svcWarmLight,
  name: 'Warm and cold light',
  category: 3,
  devType: 'Dc',
  purposes: [SvcType.svcDimmingBtn, SvcType.svcColorLight],
  attributes: {
    1: power,
    2: { name: 'brightness', start: '200', range: '0~255' },
    3: { name: 'warmth', start: '90', range: '0~255' },
    4: {
      name: 'modes',
      start: builtInModes(whites, 2),
    },
    5: { name: 'current mode', start: '' },
  },
  commands: {
    ...onOff,
    4: brightness('2'),
    5: { valueTo: '3' },
    ...lightModes({
      list: '4',
      current: '5',
      builtIn: 9,
      shows: ({ temp, light }) => ({ 3: asText(temp), 2: asText(light) }),
    }),
    16: brighter('2', 25, 255),
    17: brighter('2', -25, 255),
  },
  messageCodes: tells,
}

/**
 * Commands 16 and 17 have two uses. With a value they set different attributes, the warm channel
 * in 9 and the swapped channels in 10; without one, both change the two channels together, up or
 * down by 10.
 */
export const twoChannelLight: ServiceType = {
  svcId: SvcType.svcWarmLightController,
  name: 'Two-channel light',
  category: 3,
  devType: 'Dd',
  purposes: [SvcType.svcColorLightController],
  attributes: {
    1: power,
    4: {
      name: 'modes',
      start: [{ id: '1', name: 'Evening', num: 1, cold: '10', warm: '70' }],
    },
    5: { name: 'current mode', start: '' },
    7: afterPowerCut,
    8: { name: 'cold in %', start: '40', range: '0~100' },
    9: { name: 'warm in %', start: '60', range: '0~100' },
    10: { name: 'channels swapped', start: '0', range: '0|1' },
  },
  commands: {
    ...onOff,
    ...lightModes({
      list: '4',
      current: '5',
      builtIn: 0,
      shows: ({ cold, warm }) => ({ 8: asText(cold), 9: asText(warm) }),
    }),
    14: { valueTo: '7' },
    15: { valueTo: '8' },
    16: setOrStep('9', 10, ['8', '9']),
    17: setOrStep('10', -10, ['8', '9']),
  },
  messageCodes: tells,
}

/**
 * The mode "Sunset" comes after the single built-in one, so it has id 2 and a new mode gets 3.
 */
export const colourController: ServiceType = {
  svcId: SvcType.svcColorLightController,
  name: 'Colour light controller',
  category: 3,
  devType: 'De',
  purposes: [SvcType.svcWarmLightController],
  attributes: {
    1: power,
    3: { name: 'colour', start: '120,170,255' },
    4: {
      name: 'modes',
      start: builtInModes([{}, { name: 'Sunset', color: '255,120,50', c: '30' }]),
    },
    6: { name: 'current mode', start: '' },
    7: afterPowerCut,
    8: { name: 'white channel in %', start: '20', range: '0~100' },
    9: { name: 'brightness in %', start: '80', range: '0~100' },
  },
  commands: {
    ...onOff,
    4: {
      accepts: (value) => /^\d{1,3}$/.test(String(value)) && Number(value) <= 255,
      // The command counts to 255 but the attribute in percent: 255 becomes "100" and 128 becomes
      // "50".
      run: (value, service) =>
        service.set({ 9: String(Math.round((Number(value) / 255) * 100)), 1: '1' }),
    },
    5: { valueTo: '3', accepts: isColour, assigns: { 1: '1' } },
    ...lightModes({
      list: '4',
      current: '6',
      builtIn: 1,
      // The first mode in the list is an empty record. The defaults make it plain white with the
      // white channel at 0.
      shows: ({ color = '255,255,255', c = '0' }) => ({ 3: asText(color), 8: asText(c) }),
    }),
    14: { valueTo: '7' },
    15: { valueTo: '8' },
    16: setOrStep('9', 10, ['9']),
    17: setOrStep('9', -10, ['9']),
  },
  messageCodes: tells,
}

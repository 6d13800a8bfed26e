/*
 * Holds the tables from which the panel draws its sounds, colours and modes, and builds the values
 * that set the light. The codes are sent as they stand and compared as text with the reported
 * attributes, so their leading zeros matter.
 */
import { type TextKey } from '@/i18n'
import { Colors } from '@/ui'

interface Sound {
  /**
   * Sent as the command value to play the sound.
   */
  id: string
  name: TextKey
  /** Suggested use of the sound, such as an alarm clock. */
  use: TextKey
  color: string
}

/**
 * The order sets the ids: the fourth row gets '4'. Inserting or moving a row changes what the rows
 * after it send.
 */
export const sounds: Sound[] = [
  ['doorbell_gateway_sound_1', 'doorbell_gateway_use_1', Colors.greenModeColor],
  ['doorbell_gateway_sound_2', 'doorbell_gateway_use_1', Colors.greenModeColor],
  ['doorbell_gateway_sound_3', 'doorbell_gateway_use_1', Colors.greenModeColor],
  ['doorbell_gateway_sound_4', 'doorbell_gateway_alarmclock', Colors.grayModeColor],
  ['doorbell_gateway_sound_5', 'doorbell_gateway_alarmclock', Colors.grayModeColor],
  ['doorbell_gateway_sound_6', 'doorbell_gateway_use_2', Colors.redModeColor],
  ['doorbell_gateway_sound_7', 'doorbell_gateway_use_3', Colors.redModeColor],
  ['doorbell_gateway_sound_8', 'doorbell_gateway_use_4', Colors.yellowModeColor],
  ['doorbell_gateway_sound_9', 'device_security', Colors.redModeColor],
  ['doorbell_gateway_sound_10', 'device_mini_device_name', Colors.redModeColor],
  ['doorbell_gateway_sound_11', 'doorbell_gateway_sound_11', Colors.redModeColor],
  ['doorbell_gateway_sound_12', 'doorbell_gateway_sound_12', Colors.redModeColor],
].map(([name, use, color], index) => ({ id: String(index + 1), name, use, color }) as Sound)

/** Codes of the light's colours, in the order of the swatches. */
export const lightList = [
  { code: '03', name: 'doorbell_gateway_light_4', color: Colors.yellowModeColor },
  { code: '02', name: 'doorbell_gateway_light_3', color: Colors.greenModeColor },
  { code: '07', name: 'doorbell_gateway_light_1', color: Colors.white },
  { code: '01', name: 'doorbell_gateway_light_5', color: Colors.redModeColor },
  { code: '05', name: 'doorbell_gateway_light_6', color: Colors.pinkModeColor },
  { code: '04', name: 'doorbell_gateway_light_2', color: '#23D8D8' },
] as const

export const lightModeList = [
  { code: '01', name: 'doorbell_gateway_light_7' },
  { code: '04', name: 'doorbell_gateway_light_8' },
  { code: '02', name: 'doorbell_gateway_light_9' },
  { code: '03', name: 'doorbell_gateway_light_10' },
] as const

export const LIGHT_OFF = '00'
/** Mode that switches the light on again as it was before. */
const LIT_AGAIN = '05'

/** Command values in the form "colour#mode". The part that isn't changed keeps its current value. */
export const light = {
  coloured(colour: string, mode: string) {
    // Colour '02' gives '02#04' in mode '04', '02#05' when the light is off, and '02#01' when the
    // mode is empty.
    return `${colour}#${mode === LIGHT_OFF ? LIT_AGAIN : mode || '01'}`
  },
  // With no colour known, mode '04' is sent as '01#04'.
  moving: (mode: string, colour: string) => `${colour || '01'}#${mode}`,
  off: (colour: string) => `${colour}#${LIGHT_OFF}`,
}

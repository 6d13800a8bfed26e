import { wholeNumber } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'

/** Settings of a serial port, which the device stores as "9600,0,8,0". */
export interface PortSettings {
  speed: string
  parity: string
  dataBits: string
  /** Number of stop bits minus one. */
  stopBits: string
}

export const defaults: PortSettings = { speed: '2400', parity: '0', dataBits: '8', stopBits: '0' }

const parities: TextKey[] = [
  'device_translator_none',
  'device_translator_odd',
  'device_translator_even',
]

const named = (...codes: string[]) => codes.map((code) => ({ code, name: code }))

export const fields: {
  field: keyof PortSettings
  label: TextKey
  choices(): { code: string; name: string }[]
}[] = [
  {
    field: 'speed',
    label: 'device_translator_baud_rate',
    choices: () => named('2400', '4800', '9600', '19200', '38400', '57600', '115200'),
  },
  {
    field: 'parity',
    label: 'device_translator_parity',
    choices: () => parities.map((name, code) => ({ code: String(code), name: lan_str(name) })),
  },
  {
    field: 'dataBits',
    label: 'device_translator_data_bits',
    choices: () => named('8', '7', '6'),
  },
  {
    field: 'stopBits',
    label: 'device_translator_stop_bits',
    choices: () => [0, 1].map((code) => ({ code: String(code), name: String(code + 1) })),
  },
]

/** Parses port settings; missing parts get their default. */
export function parsePort(text: string): PortSettings {
  const parts = text.includes(',') ? text.split(',') : []
  const [speed, parity = '', dataBits, stopBits] = parts
  return {
    speed: speed || defaults.speed,
    parity: parity || defaults.parity,
    dataBits: dataBits || defaults.dataBits,
    stopBits: String(wholeNumber(stopBits)),
  }
}

/** Port settings in the format that the device accepts. Unknown parity codes are sent as 2 (even). */
export const serializePort = ({ speed, parity, dataBits, stopBits }: PortSettings) =>
  [speed, Math.min(wholeNumber(parity, 2), 2), dataBits, stopBits].join()

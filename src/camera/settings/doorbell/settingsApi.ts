import { askDoorbell } from '@/app/gateway/askDoorbell'
import { withTimeout } from '@/app/utils/async'
import { TovikSDKManager } from '@/platform/bridge'

import { type Bell } from './bell'

const LIMIT = 8000

/**
 * SDK functions that change the settings of doorbells without a battery, by the names of the
 * settings on these doorbells.
 */
const setters = {
  lcd_timeout: 'setScreenTimeout',
  ring_tone: 'setDoorRingTone',
  ring_vol: 'setBellVol',
  ring_led: 'setBellLight',
  pir_stat: 'equesSetPirEnable',
  alm_dly: 'setAutoAlarmTime',
  alm_sens: 'setAlarmSensitivity',
  alm_mod: 'setAlarmMode',
  alm_tone: 'setStayWarningTone',
  alm_vol: 'setStayWarningToneVol',
  linger_alm_time: 'setStayWarningTime',
} as const

export type Setting = keyof typeof setters
const settings = Object.keys(setters) as Setting[]

/**
 * Names of the settings on doorbells with a battery. These doorbells don't have the settings that
 * are missing here.
 */
const namesWithBattery: Partial<Record<Setting, string>> = {
  ring_vol: 'ringtone_vol',
  pir_stat: 'alarm_enable',
  alm_dly: 'sense_time',
  alm_tone: 'alm_tone',
  alm_vol: 'alm_vol',
  linger_alm_time: 'linger_alm_time',
}

/**
 * Alarm modes: "1" is a video, all others are photos. Doorbells with a battery need the number of
 * photos, listed here by mode.
 */
const VIDEO_MODE = '1'
const photos: Record<string, string> = { 0: '1', 2: '3', 3: '5' }

/** Whole numbers as text; `undefined` if the doorbell doesn't report the setting. */
export type Settings = Partial<Record<Setting | 'sd_stat', string>>

type Reported = Record<string, unknown>

const numeric = (value: unknown) => (value === undefined ? undefined : String(Number(value)))

function modeOf({ format, capture_num }: Reported) {
  if (format === undefined) return undefined
  if (Number(format) !== 0) return VIDEO_MODE
  return Object.keys(photos).find((mode) => photos[mode] === numeric(capture_num))
}

/** Doorbells may report 20 seconds for the option of 15 seconds. */
const roundedSeconds = (seconds?: string) => (seconds === '20' ? '15' : seconds)

export function settingsOf(reported: Reported, hasBattery: boolean): Settings {
  const named = (setting: Setting) => (hasBattery ? namesWithBattery[setting] : setting)
  const values = settings.map((setting) => [setting, numeric(reported[named(setting) ?? ''])])
  const read: Settings = { ...Object.fromEntries(values), sd_stat: numeric(reported.sd_stat) }
  if (hasBattery) read.alm_mod = modeOf(reported)
  if (read.alm_sens) read.alm_sens = read.alm_sens === '0' ? '0' : '1'
  return { ...read, alm_dly: roundedSeconds(read.alm_dly) }
}

/** Reads the settings ("pir") or the state ("basics") of a doorbell with a battery. */
export async function readBattery(id: string, about: 'pir' | 'basics') {
  const response = TovikSDKManager.equesGetEquesCE200NPirUrl(id, about)
  const { EquesCE200NData: data } = await withTimeout(LIMIT, response)
  return data?.code === 0 ? (about === 'pir' ? data.settings : data.state) : undefined
}

export async function readSettings({ id, hasBattery }: Bell): Promise<Settings | undefined> {
  const reported = await (hasBattery ? readBattery(id, 'pir') : askDoorbell(id))
  return reported && settingsOf(reported, hasBattery)
}

/** Changes that a doorbell with a battery needs for a new value, to be sent one after the other. */
export function changesFor(setting: Setting, value: string): Record<string, string>[] {
  if (setting !== 'alm_mod') return [{ [namesWithBattery[setting] ?? setting]: value }]
  return value === VIDEO_MODE
    ? [{ format: VIDEO_MODE }]
    : [{ format: '0' }, { capture_num: photos[value] ?? '1' }]
}

/** The service returns no result: re-read the settings to see whether it worked. */
export async function change({ id, hasBattery }: Bell, setting: Setting, value: string) {
  if (!hasBattery) return TovikSDKManager[setters[setting]](id, Number(value))
  for (const changes of changesFor(setting, value))
    await withTimeout(LIMIT, TovikSDKManager.equesSetEquesCE200NPir(id, changes))
}

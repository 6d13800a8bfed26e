import { askDoorbell } from '@/app/gateway/askDoorbell'
import { isFilled } from '@/app/store/values'
import { withTimeout } from '@/app/utils/async'
import { TovikSDKManager } from '@/platform/bridge'

import { type Bell } from './bell'

const LIMIT = 8000

/** SDK functions that change the settings of doorbells without a battery, by setting name. */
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
 * Names of the settings on doorbells with a battery. Settings that are missing here don't exist on
 * these doorbells, except for the alarm mode: they report it in two fields, `format` and
 * `capture_num`.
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
 * Alarm mode "1" records a video, all other modes take photos. `photos` maps each of these modes to
 * its number of photos, as doorbells with a battery expect that number instead of the mode.
 */
const VIDEO_MODE = '1'
const photos: Record<string, string> = { 0: '1', 2: '3', 3: '5' }

/**
 * Values of the settings: whole numbers as text, `undefined` for a setting that the doorbell
 * doesn't report.
 */
export type Settings = Partial<Record<Setting | 'sd_stat', string>>

type Reported = Record<string, unknown>

const numeric = (value: unknown) => (isFilled(value) ? String(Number(value)) : undefined)

function modeOf({ format, capture_num }: Reported) {
  if (format === undefined) return undefined
  if (Number(format) !== 0) return VIDEO_MODE
  return Object.keys(photos).find((mode) => photos[mode] === numeric(capture_num))
}

/** Some doorbells report 20 seconds, which is no option, although 15 seconds are selected. */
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

/**
 * Fields to send to a doorbell with a battery in order to change a setting. Each object is a
 * request of its own; they are sent one after the other.
 */
export function changesFor(setting: Setting, value: string): Record<string, string>[] {
  if (setting !== 'alm_mod') return [{ [namesWithBattery[setting] ?? setting]: value }]
  return value === VIDEO_MODE
    ? [{ format: VIDEO_MODE }]
    : [{ format: '0' }, { capture_num: photos[value] ?? '1' }]
}

/**
 * Changes a setting. Returns false if the doorbell rejects the change, which only doorbells with a
 * battery report. True doesn't mean that it worked: re-read the settings to see that.
 */
export async function change({ id, hasBattery }: Bell, setting: Setting, value: string) {
  if (!hasBattery) {
    TovikSDKManager[setters[setting]](id, Number(value))
    return true
  }
  let isAccepted = true
  for (const changes of changesFor(setting, value)) {
    const reply = await withTimeout(LIMIT, TovikSDKManager.equesSetEquesCE200NPir(id, changes))
    if (reply.EquesCE200NPIRData.code) isAccepted = false
  }
  return isAccepted
}

import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { channels, levelIn, type Channel } from '../../panels/light/channels'

export const FULL = 255

export interface LightGroups {
  /** Everything with a brightness of its own: dimmers, then colour lights, then white ones. */
  dimmable: SvcRecord[]
  colour: SvcRecord[]
  /** White lights from warm to cold. */
  warmth: SvcRecord[]
  /** Lights that mix a cold and a warm lamp. */
  mixed: SvcRecord[]
}

/** Where a light tells its brightness, how it is set, and how bright is bright. */
interface Dimming {
  attribute: `attrId${number}`
  cmdId: string
  max: number
}

const dimming: Partial<Record<string, Dimming>> = {
  [SvcType.svcDimmingBtn]: { attribute: 'attrId2', cmdId: '4', max: 100 },
  [SvcType.svcColorLight]: { attribute: 'attrId2', cmdId: '4', max: FULL },
  [SvcType.svcWarmLight]: { attribute: 'attrId2', cmdId: '4', max: FULL },
  [SvcType.svcColorLightController]: { attribute: 'attrId9', cmdId: '16', max: 100 },
}
const dimmingOf = ({ svcId }: SvcRecord) => dimming[svcId] as Dimming

/** Tiles of lights, and of mood lights. */
export const isLightTile = (kind?: number) => kind === 1 || kind === 26

export function groupsOf(services: SvcRecord[]): LightGroups {
  const ofType = (...types: string[]) => services.filter(({ svcId }) => types.includes(svcId))
  const colour = ofType(SvcType.svcColorLight, SvcType.svcColorLightController)
  const warmth = ofType(SvcType.svcWarmLight)
  return {
    dimmable: [...ofType(SvcType.svcDimmingBtn), ...colour, ...warmth],
    colour,
    warmth,
    mixed: ofType(SvcType.svcWarmLightController),
  }
}

/** Beside lights that mix their white, dimmers alone are given no brightness in common. */
export const haveBrightness = ({ dimmable, colour, warmth, mixed }: LightGroups) =>
  mixed.length ? colour.length + warmth.length > 0 : dimmable.length > 0

const command = (
  { svcId, devId, ep }: SvcRecord,
  cmdId: string,
  value: string | number,
): DeviceCommand => ({ svcId, devId, endpoint: ep, cmdId, cmdValue: String(value) })

const scaled = (level: number, { max }: Dimming) => Math.trunc((level * FULL) / max)

/** A light's brightness from 0 to 255; nothing where it doesn't tell a sensible one. */
function levelOf(light: SvcRecord): number | undefined {
  const how = dimmingOf(light)
  const level = parseFloat(String(light[how.attribute]))
  return level >= 0 && level <= FULL ? scaled(level, how) : undefined
}

/** How bright the lights are together, from 0 to 255. */
export const getShowLightValue = (lights: SvcRecord[]) =>
  lights.length
    ? Math.trunc(lights.reduce((sum, light) => sum + (levelOf(light) ?? 0), 0) / lights.length)
    : 0

/**
 * Makes the lights as bright together as `target`. All change by the same amount; what a light can't
 * take because it is at its end goes to those after it.
 */
export function brightnessCommands(lights: SvcRecord[], target: number): DeviceCommand[] {
  const change = target - getShowLightValue(lights)
  const levels = lights.map((light) => ({ light, level: levelOf(light) ?? 0 }))
  levels.sort((a, b) => (change > 0 ? b.level - a.level : a.level - b.level))

  let left = change * lights.length
  return levels.map(({ light }, index) => {
    const { attribute, cmdId, max } = dimmingOf(light)
    const share = left / (lights.length - index)
    const now = Number(light[attribute]) || 0
    const wanted = Math.trunc(now + (share * max) / FULL)
    const next = Math.min(max, Math.max(0, wanted))
    left -= next === wanted ? share : Math.trunc(((next - now) * FULL) / max)
    return command(light, cmdId, next)
  })
}

export interface Preset {
  colour: string
  /** From 0 to 1. */
  strength: number
}

export const lightColors: Preset[] = [
  { colour: '253,247,225', strength: 1 },
  { colour: '251,244,174', strength: 0.8 },
  { colour: '248,229,161', strength: 0.5 },
  { colour: '255,157,46', strength: 0.2 },
  { colour: '79,253,230', strength: 0.5 },
  { colour: '195,241,255', strength: 1 },
  { colour: '255,148,180', strength: 0.8 },
  { colour: '221,171,255', strength: 0.5 },
]

export const colourCommands = (lights: SvcRecord[], { colour, strength }: Preset) =>
  lights.flatMap((light) => [
    command(light, '4', Math.trunc(FULL * strength)),
    command(light, '5', colour),
  ])

/** From warm to cold, in parts of 255. */
export const lightTempColors = [0, 89, 191, 255]

export const warmthCommands = (lights: SvcRecord[], value: number) =>
  lights.map((light) => command(light, '5', value))

/** What the lights have in common, in percent; 0 where they differ. */
export function commonLevel(lights: SvcRecord[], channel: Channel): number {
  const levels = new Set(lights.map((light) => levelIn(channel, light)))
  const [level = 0] = levels
  return levels.size === 1 ? level : 0
}

export const mixCommands = (lights: SvcRecord[], channel: Channel, value: number) =>
  lights.map((light) => command(light, channels[channel].cmdId, value))

import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { channels, levelIn, type Channel } from '../../panels/light/channels'

export const FULL = 255

export interface LightGroups {
  /** All lights with an adjustable brightness: dimmers first, then colour lights, then white ones. */
  dimmable: SvcRecord[]
  colour: SvcRecord[]
  /** White lights with an adjustable colour temperature. */
  warmth: SvcRecord[]
  /** White lights with two channels, warm and cool, which are set separately. */
  mixed: SvcRecord[]
}

/** How to read and set the brightness of a light: its attribute, the command, and the highest value. */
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

/** True for the tiles of lights (1) and mood lights (26). */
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

/**
 * Whether the tile has a slider for the brightness of all its lights. The slider can't control
 * two-channel white lights. A tile with such lights therefore only has the slider if it also
 * contains a colour light or a white light with adjustable colour temperature.
 */
export const haveBrightness = ({ dimmable, colour, warmth, mixed }: LightGroups) =>
  mixed.length ? colour.length + warmth.length > 0 : dimmable.length > 0

const command = (
  { svcId, devId, ep }: SvcRecord,
  cmdId: string,
  value: string | number,
): DeviceCommand => ({ svcId, devId, endpoint: ep, cmdId, cmdValue: String(value) })

const scaled = (level: number, { max }: Dimming) => Math.trunc((level * FULL) / max)

/** Brightness of a light from 0 to 255; undefined if it reports none, or an invalid one. */
function levelOf(light: SvcRecord): number | undefined {
  const how = dimmingOf(light)
  const level = parseFloat(String(light[how.attribute]))
  return level >= 0 && level <= FULL ? scaled(level, how) : undefined
}

/** Average brightness of the lights, from 0 to 255. */
export const getShowLightValue = (lights: SvcRecord[]) =>
  lights.length
    ? Math.trunc(lights.reduce((sum, light) => sum + (levelOf(light) ?? 0), 0) / lights.length)
    : 0

/**
 * Commands that bring the average brightness to `target`. All lights change by the same amount; if
 * one reaches its limit, the remaining lights make up the difference.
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
  /** Brightness from 0 to 1. */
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

/** Colour temperatures to select from: 0 is warm, 255 is cold. */
export const lightTempColors = [0, 89, 191, 255]

export const warmthCommands = (lights: SvcRecord[], value: number) =>
  lights.map((light) => command(light, '5', value))

/** Level of the warm or the cool channel in percent; 0 if the lights have different levels. */
export function commonLevel(lights: SvcRecord[], channel: Channel): number {
  const levels = new Set(lights.map((light) => levelIn(channel, light)))
  const [level = 0] = levels
  return levels.size === 1 ? level : 0
}

export const mixCommands = (lights: SvcRecord[], channel: Channel, value: number) =>
  lights.map((light) => command(light, channels[channel].cmdId, value))

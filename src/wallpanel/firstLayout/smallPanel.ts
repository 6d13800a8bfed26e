import { type DevStore, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { chunk } from '@/ui/chunk'

import { type ScreenCell, type ScreenPage } from '../records'

const climate = [
  SvcType.svcAirConditioner,
  SvcType.svcFreshAirController,
  SvcType.svcFloorHeatingController,
  SvcType.svcAmericanThermostat,
  SvcType.svcFanHeatingThermostat,
]
const curtains = [
  SvcType.svcCurtainMotor,
  SvcType.svcCurtainController,
  SvcType.svcCurtainMotorDevice,
]
const switches = [
  SvcType.svcSwitch,
  SvcType.svcDimmingBtn,
  SvcType.svcSwitchRelated,
  SvcType.svcColorLight,
  SvcType.svcSocket,
]

type Part = Pick<ScreenPage, 'type' | 'devs'>

const pageOf = (type: string, cells: ScreenCell[]): Part => ({
  type,
  devs: Object.fromEntries(cells.map((cell, index) => [index + 1, cell])),
})

/**
 * Distributes the cells over pages, filling one page after the other. `types` are the layouts for a
 * page with one cell, with two cells and so on.
 */
const filled = (cells: ScreenCell[], ...types: string[]): Part[] =>
  chunk(cells, types.length).map((own) => pageOf(types[own.length - 1]!, own))

const singles = (cells: ScreenCell[]) => filled(cells, '1_1')
const pairs = (cells: ScreenCell[]) => filled(cells, '1_1', '2_1')
const threes = (cells: ScreenCell[]) => filled(cells, '1_1', '1_2', '1_3')

/**
 * Arranges climate devices (`airs`), curtains (`blinds`), and switches and scenes (`others`) on
 * pages. If there is a climate device and enough switches or scenes to fill the page, the first
 * page combines them, with a curtain if there is one. The remaining cells get separate pages for
 * each kind.
 */
function arranged(airs: ScreenCell[], blinds: ScreenCell[], others: ScreenCell[]): Part[] {
  const [air, ...moreAirs] = airs
  const [blind, ...moreBlinds] = blinds
  if (air && blind && others.length >= 3) {
    const [first, second, third, ...rest] = others as [ScreenCell, ScreenCell, ScreenCell]
    const mixed = pageOf('s_5', [air, first, second, blind, third])
    return [mixed, ...threes(rest), ...singles(moreAirs), ...pairs(moreBlinds)]
  }
  if (air && !blind && others.length >= 5) {
    const mixed = pageOf('s_6', [air, ...others.slice(0, 5)])
    return [mixed, ...threes(others.slice(5)), ...singles(moreAirs)]
  }
  if (air) return [...threes(others), ...singles(airs), ...pairs(blinds)]
  return [...pairs(blinds), ...threes(others)]
}

const cellOf = ({ devId, ep }: Pick<SvcRecord, 'devId' | 'ep'>): ScreenCell => ({
  mode: 'dev',
  devId,
  ep: Number(ep),
})

/** Pages for the panel's own switches, then for the devices and scenes of its room. */
export function smallPanelPages(
  devId: string,
  zoneId: string | undefined,
  { sevmap, scenelist }: Pick<DevStore, 'sevmap' | 'scenelist'>,
): ScreenPage[] {
  const [left, right, below] = [3, 4, 5].map((ep) => cellOf({ devId, ep })) as [
    ScreenCell,
    ScreenCell,
    ScreenCell,
  ]
  const pages = [pageOf('1_2', [left, right]), pageOf('1_1', [below])]
  const inRoom = zoneId ? Object.values(sevmap).filter(({ zone }) => zone === zoneId) : []
  const of = (kinds: string[]) =>
    inRoom.filter((one) => one.devId !== devId && kinds.includes(one.svcId)).map(cellOf)
  if (inRoom.length) {
    const scenes = scenelist
      .filter((scene) => scene.zoneId === zoneId)
      .map(({ sceneId }): ScreenCell => ({ mode: 'scene', sceneId }))
    pages.push(...arranged(of(climate), of(curtains), [...of(switches), ...scenes]))
  }
  return pages.map(({ type, devs }, index) => ({ type, page: index + 1, devs }))
}

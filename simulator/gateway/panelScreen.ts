import { Refusal } from '../refusal'
import { asList, asRecord, asText, type Fields } from '../values'
import { type Service } from './device'
import { type Gateway } from './gateway'

/**
 * Position of a touch on a wall panel. Pages and cells are counted from 1. `component` is the
 * category on a large panel; small panels have no categories. Large panels with first-generation
 * firmware have a list of units instead of categories: for them, `page` is the number of the unit.
 */
export interface Touch {
  component?: string
  page: number
  cell: number
}

/** The scene or device at this position, according to the panel's layout (JSON in attribute 1). */
function shownAt(document: Fields[], { component, page, cell }: Touch): Fields {
  if (!component) {
    const own = document.find((one) => Number(one.page) === page)
    return asRecord(own ? asRecord(own.devs)[cell] : asList(document[page - 1]?.data)[cell - 1])
  }
  const own = document.find((one) => one.component === component)
  const shown = asRecord(asList(own?.pages)[page - 1])
  if (shown.data) return asRecord(asList(shown.data)[cell - 1])
  const { devId = shown[`devId${cell - 1}`], ep = shown[`ep${cell - 1}`] } = shown
  return { devId, ep }
}

const isOn = (service: Service) => service.get('1') === '1'

function turn(service: Service, on: boolean) {
  // Locks need a passcode, so a touch doesn't open them.
  if (service.type.commands['1']?.secret) return
  try {
    if (service.type.commands['1']?.valueTo) service.command('1', on ? '1' : '0')
    else service.command(on ? '1' : '2', '')
  } catch (problem) {
    // Skip devices that refuse the command, such as offline ones.
    if (!(problem instanceof Refusal)) throw problem
  }
}

/**
 * Runs the scene or toggles the device at this position of the panel. Returns false if the position
 * is empty.
 */
export function touch(gateway: Gateway, panel: Service, where: Touch): boolean {
  const { sceneId, zoneId, tileId, devId, ep } = shownAt(
    (JSON.parse(panel.get('1') || '[]') as unknown[]).map(asRecord),
    where,
  )
  if (sceneId) {
    gateway.smart.runScene(asText(sceneId), undefined, { kind: 'button', name: '' })
    return true
  }
  const { tiles, cbTiles = [] } = gateway.tileBook.of(asText(zoneId))
  const tile = [...tiles, ...cbTiles].find((one) => one.tile === Number(tileId))
  const touched = (tile?.svcs ?? [{ devId: asText(devId), ep: Number(ep) }]).flatMap(
    (one) => gateway.service(one.devId, one.ep) ?? [],
  )
  const on = !touched.some(isOn)
  for (const service of touched) turn(service, on)
  return touched.length > 0
}

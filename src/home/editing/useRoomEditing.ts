import { useRef, useState } from 'react'

import { devActions } from '@/app/actions'
import { requestTiles } from '@/app/gateway/houseLists'
import {
  sendToGateway,
  changeFeatures,
  currentGatewayId,
  houseCmd,
  sendToGatewayWithRetry,
} from '@/app/gateway/requests'
import { sevKey, store, type TileRecord } from '@/app/store'
import { changeEntry } from '@/app/tasks/saveTask'
import { showFailure } from '@/device'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { isCombined, tilesOf } from '../tiles'

import {
  reorder,
  mapEntries,
  sceneChanges,
  sceneOrder,
  sectionsOf,
  tileChanges,
  type Section,
} from './sections'

/** First error status among the gateway's responses; 0 if all commands were accepted. */
const firstError = (responses: { status: number }[]) =>
  responses.find(({ status }) => status < 0)?.status ?? 0

const isAccepted = ({ status }: { status: number }) => status >= 0

/** First device of a tile, which determines the tile's picture. */
export const serviceOf = ({ svcs: [first] }: TileRecord) =>
  first && store.getState().devStore.sevmap[sevKey(first.devId, first.ep)]

/**
 * Shows the loading overlay during `work`, then an error message if `work` returns a status other
 * than 0. Returns true on success.
 */
export async function withLoadingOverlay(work: () => Promise<number>, text = ''): Promise<boolean> {
  const status = await UI.Loading.during(work, text)
  if (status) showFailure(status)
  return !status
}

/** Reloads the room's tiles to check whether this tile is gone. Another user may have deleted it. */
async function isGone(zoneId: string, tile: number) {
  const isLoaded = await requestTiles([{ zoneId }], currentGatewayId())
  return (
    isLoaded &&
    !tilesOf(store.getState().devStore.tileInfo[zoneId]).some((one) => one.tile === tile)
  )
}

/** Deletes a tile. Returns 0 or the error status; a tile that is gone already counts as deleted. */
export async function removeTile(zoneId: string, record: TileRecord): Promise<number> {
  const { tile, svcs } = record
  const ownTile = (endpoint: number) => ({ endpoint, featureId: '8', attrId: '10', attrValue: 0 })
  const responses = isCombined(record)
    ? await sendToGateway(houseCmd('78', [{ zoneId, tile }]))
    : (
        await Promise.all(svcs.map(({ devId, ep }) => changeFeatures(devId, ownTile(Number(ep)))))
      ).flat()
  const errorStatus = firstError(responses)
  return errorStatus && (await isGone(zoneId, tile)) ? 0 : errorStatus
}

/**
 * Shows or hides a scene on the room's card. Reads the scene from the store, since others may have
 * changed or deleted it after the editor opened.
 */
async function showScene({ entry, isShown }: { entry: string; isShown: boolean }) {
  const scene = store.getState().devStore.scenelist.find(({ sceneId }) => sceneId === entry)
  if (!scene) return { status: 0 }
  // Leaves out `state`: if it were sent along, the command would also run the scene.
  const { state, favorites, ...known } = scene
  return changeEntry('scene', known, { zoneCtrl: isShown ? '1' : '0' })
}

/**
 * Edits a room's tiles and scenes. Order and visibility are sent to the gateway by `save`; `remove`
 * deletes a tile at once.
 */
export function useRoomEditing(zoneId: string) {
  const [sections, setSections] = useState<Section[]>(() =>
    sectionsOf(store.getState().devStore, zoneId),
  )
  const isChanged = useRef(false)

  const change = (id: string, edit: (section: Section) => Section) =>
    setSections((all) => all.map((section) => (section.id === id ? edit(section) : section)))

  function toggle(section: string, id: string) {
    isChanged.current = true
    change(section, (one) =>
      mapEntries(one, (entry) => (entry.id === id ? { isShown: !entry.isShown } : {})),
    )
  }

  function arrange(section: string, ids: string[]) {
    isChanged.current = true
    change(section, (one) => ({ ...reorder(one, ids), isArranged: true }))
  }

  async function sendChanges(): Promise<number> {
    const [scenes, tiles] = [sceneChanges(sections), tileChanges(sections)]
    const responses = await Promise.all(scenes.map(showScene))
    if (tiles.length)
      responses.push(...(await sendToGatewayWithRetry(...tiles.map(({ command }) => command))))
    // Updates `wasShown` for the changes that the gateway has accepted, so that a retry sends only
    // the others.
    const accepted = [...scenes, ...tiles].filter((_, index) => isAccepted(responses[index]!))
    const wasAccepted = (section: string, id: string) =>
      accepted.some((one) => one.section === section && one.entry === id)
    setSections((all) =>
      all.map((section) =>
        mapEntries(section, ({ id, isShown }) =>
          wasAccepted(section.id, id) ? { wasShown: isShown } : {},
        ),
      ),
    )
    return firstError(responses)
  }

  async function sendSceneOrder(): Promise<number> {
    const order = sceneOrder(sections, store.getState().devStore.scenelist)
    if (!order.length) return 0
    const info = await sendToGatewayWithRetry(houseCmd('47', order))
    const errorStatus = firstError(info)
    if (errorStatus) return errorStatus
    store.dispatch(devActions.scene_sort_suc(info, store.getState().devStore.scenelist))
    return 0
  }

  /** Saves all edits. Returns true on success, and also if there was nothing to save. */
  async function save(): Promise<boolean> {
    if (!isChanged.current) return true
    return withLoadingOverlay(async () => (await sendChanges()) || (await sendSceneOrder()))
  }

  function remove(section: Section, tile: TileRecord, name: string) {
    new UI.Dialog({
      title: lan_str('home_shortcut_deleted_ok', { name }),
      bodyText: lan_str('home_shortcut_deleted_hint', { name }),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('home_shortcut_deleted_2'),
      async confirmCallback() {
        if (!(await withLoadingOverlay(() => removeTile(section.zoneId, tile)))) return
        change(section.id, (one) =>
          reorder(
            one,
            one.entries.map(({ id }) => id).filter((id) => id !== String(tile.tile)),
          ),
        )
      },
    }).open()
  }

  return { sections, toggle, arrange, remove, save }
}

import { useRef, useState } from 'react'

import { devActions } from '@/app/actions'
import { askHouse, changeFeatures, houseCmd } from '@/app/gateway/requests'
import { store, type TileRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { isCombined } from '../tiles'

import { arranged, changed, changesOf, sceneOrder, sectionsOf, type Section } from './sections'

const isTaken = ({ status }: { status: number }) => status >= 0

/** Covers the screen until the work has ended, and tells when it failed. */
async function covered(work: () => Promise<boolean>): Promise<boolean> {
  const isDone = await UI.Loading.during(work)
  if (!isDone) UI.Toast(lan_str('smart_set_failure'), 3000, false, 'center')
  return isDone
}

export async function removeTile(
  zoneId: string,
  { tile, svcs, ...rest }: TileRecord,
): Promise<boolean> {
  if (isCombined({ tile, svcs, ...rest })) {
    return (await askHouse(houseCmd('78', [{ zoneId, tile }]))).every(isTaken)
  }
  const answers = await Promise.all(
    svcs.map(({ devId, ep }) => {
      const ownTile = { endpoint: Number(ep), featureId: '8', attrId: '10', attrValue: 0 }
      return changeFeatures(devId, ownTile)
    }),
  )
  return answers.flat().every(isTaken)
}

/** A room's tiles and scenes as the user arranges them; the gateway learns of it when he is done. */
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
      changed(one, (entry) => (entry.id === id ? { isShown: !entry.isShown } : {})),
    )
  }

  function arrange(section: string, ids: string[]) {
    isChanged.current = true
    change(section, (one) => arranged(one, ids))
  }

  async function sendChanges(): Promise<boolean> {
    const changes = changesOf(sections)
    if (!changes.length) return true
    const answers = await askHouse(...changes.map(({ command }) => command))
    // What the gateway took needn't be sent again if the rest is tried once more.
    const taken = changes.filter((_, index) => isTaken(answers[index]!))
    const wasTaken = (section: string, id: string) =>
      taken.some((one) => one.section === section && one.entry === id)
    setSections((all) =>
      all.map((section) =>
        changed(section, ({ id, isShown }) =>
          wasTaken(section.id, id) ? { wasShown: isShown } : {},
        ),
      ),
    )
    return answers.every(isTaken)
  }

  async function sendSceneOrder(): Promise<boolean> {
    const order = sceneOrder(sections, store.getState().devStore.scenelist)
    if (!order.length) return true
    const info = await askHouse(houseCmd('47', order))
    if (!info.every(isTaken)) return false
    store.dispatch(devActions.scene_sort_suc(info, store.getState().devStore.scenelist))
    return true
  }

  /** True when there is nothing left to save. */
  async function save(): Promise<boolean> {
    if (!isChanged.current) return true
    return covered(async () => (await sendChanges()) && (await sendSceneOrder()))
  }

  function remove(section: Section, tile: TileRecord, name: string) {
    new UI.Dialog({
      title: lan_str('home_shortcut_deleted_ok', { name }),
      bodyText: lan_str('home_shortcut_deleted_hint', { name }),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('home_shortcut_deleted_2'),
      async confirmCallback() {
        if (!(await covered(() => removeTile(section.zoneId, tile)))) return
        change(section.id, (one) =>
          arranged(
            one,
            one.entries.map(({ id }) => id).filter((id) => id !== String(tile.tile)),
          ),
        )
      },
    }).open()
  }

  return { sections, toggle, arrange, remove, save }
}

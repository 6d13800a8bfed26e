import { useRef, useState } from 'react'

import { devActions } from '@/app/actions'
import { houseCmd } from '@/app/gateway/houseLists'
import { store, type TileRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { isCombined } from '../tiles'

import { accepted } from './requests'
import { arranged, changed, changesOf, sceneOrder, sectionsOf, type Section } from './sections'

const gateway = () => store.getState().gwStore.houseInfo.mainGwId ?? ''

/** Covers the screen until the work has ended, and tells when it failed. */
async function covered(work: () => Promise<boolean>): Promise<boolean> {
  UI.Loading.show('')
  const isDone = await work()
  UI.Loading.hide()
  if (!isDone) UI.Toast(lan_str('smart_set_failure'), 3000, false, 'center')
  return isDone
}

async function removeTile(zoneId: string, { tile, svcs, ...rest }: TileRecord): Promise<boolean> {
  if (isCombined({ tile, svcs, ...rest })) {
    const command = houseCmd('78', [{ zoneId, tile }])
    const gwId = gateway()
    const [isGone] = await accepted(gwId, 1, TovikSDKManager.dev_svcCmdsRequest(gwId, [command]))
    return !!isGone
  }
  const answers = await Promise.all(
    svcs.map(({ devId, ep }) => {
      const ownTile = { endpoint: Number(ep), featureId: '8', attrId: '10', attrValue: 0 }
      return accepted(devId, 1, TovikSDKManager.dev_updateFeaturesRequest(devId, [ownTile]))
    }),
  )
  return answers.flat().every(Boolean)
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
    const gwId = gateway()
    const commands = changes.map(({ command }) => command)
    const answers = await accepted(
      gwId,
      commands.length,
      TovikSDKManager.dev_svcCmdsRequest(gwId, commands),
    )
    // What the gateway took needn't be sent again if the rest is tried once more.
    const taken = changes.filter((_, index) => answers[index])
    const isTaken = (section: string, id: string) =>
      taken.some((one) => one.section === section && one.entry === id)
    setSections((all) =>
      all.map((section) =>
        changed(section, ({ id, isShown }) =>
          isTaken(section.id, id) ? { wasShown: isShown } : {},
        ),
      ),
    )
    return answers.every(Boolean)
  }

  async function sendSceneOrder(): Promise<boolean> {
    const order = sceneOrder(sections, store.getState().devStore.scenelist)
    if (!order.length) return true
    const gwId = gateway()
    const request = TovikSDKManager.dev_svcCmdsRequest(gwId, [houseCmd('47', order)])
    const [isTaken] = await accepted(gwId, 1, request)
    if (!isTaken) return false
    const { info } = await request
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

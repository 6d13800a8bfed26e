import { useState } from 'react'

import { tryRequest, HttpClient } from '@/app/cloud'
import { NO_ANSWER } from '@/app/gateway/requests'
import { useAppSelector, type SvcRecord } from '@/app/store'
import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { type FeatureAttr } from '@/platform/bridge'
import { useBusy, useTimer } from '@/ui'

import { saveDeviceInfo, NAME_TAKEN } from './saveDeviceInfo'
import { showRequestFailed } from '../commands'

import { mainServiceOf, iconOf, useDeviceRecords } from './useDevice'

const NOTICE_TIME = 3000

export interface DeviceIcon {
  /** Path of the image. */
  key: string
  value: string
  /** Images for the tile and the panel of a service, in the format of the `linkDev` attribute. */
  linked?: string
}

interface CloudIcon {
  icon: string
  name: string
  tileIcon?: string
  detailIcon?: string
}

interface NameTarget {
  featureId: string
  nameId: string
  iconId: string
  nameOf(record: SvcRecord): string | undefined
  iconOf(record: SvcRecord): string | undefined
  /** Request for the available icons: its path, the name of the list in the response, and the query. */
  icons(record: SvcRecord): [path: string, list: string, query: Record<string, string>]
}

const deviceItself: NameTarget = {
  featureId: '2',
  nameId: '4',
  iconId: '6',
  nameOf: ({ devName }) => devName,
  iconOf,
  icons: ({ devType }) => ['/iot/v7/device/icon', 'deviceIcons', { devType }],
}

const oneService: NameTarget = {
  featureId: '8',
  nameId: '1',
  iconId: '7',
  nameOf: ({ svcName }) => svcName,
  iconOf: ({ svcIcon }) => svcIcon,
  icons: ({ svcId }) => ['/iot/v7/device/service/icon', 'deviceServiceIcons', { svcId }],
}

async function loadIcons(
  [path, list, query]: ReturnType<NameTarget['icons']>,
  language: string,
): Promise<DeviceIcon[] | undefined> {
  const request = HttpClient.get<Partial<Record<string, CloudIcon[]>>>(path, {
    ...query,
    language: language.toUpperCase(),
  })
  const { data } = (await tryRequest(request)) ?? {}
  return data?.[list]?.map(({ icon, name, tileIcon = '', detailIcon = '' }) => ({
    key: icon,
    value: name,
    linked: `deviceCode,${tileIcon},${detailIcon}`,
  }))
}

/** Draft of a device's or service's name and icon, and functions to edit and save it. */
export function useNameAndIcon(devId: string, epNum?: number) {
  const records = useDeviceRecords(devId)
  const isService = epNum !== undefined
  const record = isService ? records.find(({ ep }) => Number(ep) === epNum) : mainServiceOf(records)
  const target = isService ? oneService : deviceItself
  const language = useAppSelector(({ appState }) => appState.curLanguage)

  const maxLength = useMaxNameLength()
  const [icons, setIcons] = useState<DeviceIcon[]>()
  const [typed, setTyped] = useState<string>()
  const [picked, setPicked] = useState<DeviceIcon>()
  const [takesIconName, setTakesIconName] = useState(false)
  const [isSaving, run] = useBusy()
  const [isNameTaken, setNameTaken] = useState(false)
  const notice = useTimer()

  const oldName = (record && target.nameOf(record)) ?? ''
  const name = typed ?? oldName
  const icon = picked?.key ?? (record && target.iconOf(record)) ?? ''

  function dropChanges() {
    setTyped(undefined)
    setPicked(undefined)
  }

  async function load() {
    // Unsaved edits of a device survive closing the sheet; those of a service are dropped.
    if (isService) {
      dropChanges()
      setTakesIconName(false)
    }
    const loaded = record && (await loadIcons(target.icons(record), language))
    setIcons((known) => loaded ?? known ?? [])
  }

  function pick(choice: DeviceIcon) {
    setPicked(choice)
    if (takesIconName) setTyped(choice.value)
  }

  function toggleIconName() {
    if (takesIconName) setTyped(undefined)
    else if (picked) setTyped(picked.value)
    setTakesIconName(!takesIconName)
  }

  function showNameTaken() {
    setTyped(undefined)
    setNameTaken(true)
    notice.start(() => setNameTaken(false), NOTICE_TIME)
  }

  /**
   * Saves the edited name and icon, and returns true on success. On an error the edits stay, except
   * for a name that is already in use.
   */
  async function save(): Promise<boolean> {
    const { featureId, nameId, iconId } = target
    const feature = (attrId: string, attrValue: string): FeatureAttr => ({
      endpoint: epNum ?? 0,
      featureId,
      attrId,
      attrValue,
    })
    const isRenamed = name !== oldName
    const items = [feature(iconId, icon), ...(isRenamed ? [feature(nameId, name)] : [])]
    if (isService && picked?.linked) items.push(feature('11', picked.linked))
    const results = await run(() => saveDeviceInfo(devId, ...items))
    if (!results) return false
    // The name decides, as gateways don't have to support the other features.
    const { status = NO_ANSWER } = results[isRenamed ? 1 : 0] ?? {}
    if (status === NAME_TAKEN) showNameTaken()
    if (status === NO_ANSWER) showRequestFailed()
    if (status !== 0) return false
    dropChanges()
    return true
  }

  return {
    record,
    icons,
    load,
    name,
    icon,
    takesIconName,
    isSaving,
    isNameTaken,
    maxLength,
    type: setTyped,
    pick,
    toggleIconName,
    save,
  }
}

export type NameAndIcon = ReturnType<typeof useNameAndIcon>

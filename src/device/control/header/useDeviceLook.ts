/*
 * Holds the unsaved name and icon of one device and sends them to it. Each value shown is the
 * user's draft if there is one, else what the device record says, so clearing a draft brings the
 * stored value back. Saving sends the changes, copies the accepted ones into the store and drops
 * both drafts once everything was accepted. The list of icons to choose from stays undefined until
 * the first load has ended.
 */
import { useCallback, useState } from 'react'

import { devActions } from '@/app/actions'
import { answered, HttpClient } from '@/app/cloud'
import { changeFeatures } from '@/app/gateway/requests'
import { store, useAppSelector } from '@/app/store'
import { useLongestName } from '@/app/utils/longestName'
import { type FeatureAttr } from '@/platform/bridge'
import { useTimer } from '@/ui'

import { iconOf, useDeviceRecords } from './useDevice'

const NAME_TAKEN = -10044
const NOTICE_TIME = 3000

export interface DeviceIcon {
  /** Its picture's path. */
  key: string
  value: string
}

/**
 * Undefined if the request got no answer or the answer has no icon list, which the caller keeps
 * apart from an empty list.
 */
async function loadIcons(devType: string, language: string): Promise<DeviceIcon[] | undefined> {
  const request = HttpClient.get<{ deviceIcons?: { icon: string; name: string }[] }>(
    '/iot/v7/device/icon',
    { devType, language: language.toUpperCase() },
  )
  const { data } = (await answered(request)) ?? {}
  return data?.deviceIcons?.map(({ icon, name }) => ({ key: icon, value: name }))
}

const feature = (attrId: string, attrValue: string): FeatureAttr => ({
  endpoint: 0,
  featureId: '2',
  attrId,
  attrValue,
})

/** Name and icon of a device as the user is about to make them, on the way to the device itself. */
export function useDeviceLook(devId: string) {
  const [device] = useDeviceRecords(devId)
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const longest = useLongestName()

  const [icons, setIcons] = useState<DeviceIcon[]>()
  // Undefined means untouched. An empty string is a draft too, so a cleared name field stays empty
  // instead of showing the old name again.
  const [typed, setTyped] = useState<string>()
  const [picked, setPicked] = useState<DeviceIcon>()
  const [takesIconName, setTakesIconName] = useState(false)
  const [isSaving, setSaving] = useState(false)
  const [isNameTaken, setNameTaken] = useState(false)
  const notice = useTimer()

  const oldName = device?.devName ?? ''
  const name = typed ?? oldName
  const icon = picked?.key ?? (device ? iconOf(device) : '')
  const devType = device?.devType ?? ''

  // A failed reload keeps the icons already known; a failed first load gives an empty list, so
  // waiting for icons ends either way.
  const load = useCallback(
    () => loadIcons(devType, language).then((loaded) => setIcons((known) => loaded ?? known ?? [])),
    [devType, language],
  )

  function pick(choice: DeviceIcon) {
    setPicked(choice)
    if (takesIconName) setTyped(choice.value)
  }

  function toggleIconName() {
    // Switching off drops the typed name as well, back to the stored one. Switching on without a
    // picked icon leaves the name alone until the next pick.
    if (takesIconName) setTyped(undefined)
    else if (picked) setTyped(picked.value)
    setTakesIconName(!takesIconName)
  }

  function tellNameTaken() {
    setTyped(undefined)
    setNameTaken(true)
    notice.start(() => setNameTaken(false), NOTICE_TIME)
  }

  /** True once the device has taken everything. What it refuses stays as the user left it. */
  async function save(): Promise<boolean> {
    // The icon is sent even if unchanged, the name only if it differs from the stored one.
    const items = [feature('6', icon), ...(name === oldName ? [] : [feature('4', name)])]
    setSaving(true)
    const answers = await changeFeatures(devId, ...items)
    setSaving(false)
    // Answers are matched to items by position, so a missing answer counts as refused. With a new
    // name, answers[0] belongs to the icon and answers[1] to the name.
    const taken = items.filter((_, place) => answers[place]?.status === 0)
    // Must come before the drafts are cleared, because name and icon then fall back to the device
    // record.
    if (taken.length) store.dispatch(devActions.request_updatesvcroom({ devId, info: taken }))
    if (answers.some(({ status }) => status === NAME_TAKEN)) tellNameTaken()
    if (taken.length < items.length) return false
    setTyped(undefined)
    setPicked(undefined)
    return true
  }

  return {
    icons,
    load,
    name,
    icon,
    takesIconName,
    isSaving,
    isNameTaken,
    type: (text: string) => setTyped(text.slice(0, longest)),
    cut: (text: string) => text.slice(0, longest),
    pick,
    toggleIconName,
    save,
  }
}

export type DeviceLook = ReturnType<typeof useDeviceLook>

/*
 * Lets the user pick lights and stores a copy of one mode on each of them. The copies are written
 * at the same time, then lights that didn't accept theirs are named in an alert, and the page
 * closes either way.
 */
import { useCallback } from 'react'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { type SvcRecord } from '@/app/store'
import { lan_str, listText } from '@/i18n'
import { UI, useBusy } from '@/ui'

import { DevicePicker } from '../picker'

import { copied, modesIn, type LightMode } from './modeDraft'
import { type LightModeParams } from './modeListPage'

export interface ModeCopyParams extends LightModeParams {
  modeData: LightMode
}

/** Page to copy a mode of one light to others of the same type. */
export function LightModeCopyPage({ route, navigation }: ScreenProps<'Dimming_Mode_Copy'>) {
  const { devId, epNum, svcId, modeData } = route.params
  const [, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // Offers other endpoints of the same device too; only the light that the mode comes from is left
  // out.
  const isOffered = useCallback(
    (one: SvcRecord) => one.svcId === svcId && (one.devId !== devId || Number(one.ep) !== epNum),
    [devId, epNum, svcId],
  )

  async function copy(lights: SvcRecord[]) {
    // `entryOf` is replaced so that the prepared copy is stored whatever the fields are; that is
    // why the edits can be empty.
    const copyTo = (light: SvcRecord) =>
      createEntrySaver()({ ...modesIn(light), entryOf: () => copied(svcId, modeData) }, {})
    const statuses = await UI.Loading.during(() => Promise.all(lights.map(copyTo)))
    // `Promise.all` keeps the order of the lights, so a status can be matched to its light by
    // index.
    const missed = lights.filter((_, index) => statuses[index] !== 0).map(({ svcName }) => svcName)
    if (missed.length)
      await UI.alert(
        lan_str('device_0_10v_copy'),
        lan_str('device_mode_not_copied', { name: listText(missed) }),
        {
          confirmLabelText: lan_str('house_i_konw'),
        },
      )
    whenOnTop(navigation.goBack)
  }

  return (
    <DevicePicker
      type="task"
      scope={{ type: 'any' }}
      startsWithAll
      isSelectable={isOffered}
      confirmLabel={lan_str('app_determine')}
      onConfirm={(lights) => void run(() => copy(lights))}
    />
  )
}

import { useRef, useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { useLongestName } from '@/app/utils/longestName'
import { lan_str } from '@/i18n'
import { PictureButton, Row, TextField, UI, type ModalControl } from '@/ui'

import { IconSheet } from '../../control/header/iconSheet'
import { pictureOf } from '../../pictureOf'

import { rename } from './changes'

/** What a service is called: it is written right here, its icon on a sheet. */
export function NameRow({ record }: { record: SvcRecord }) {
  const { devId, ep, svcName = '', svcIcon } = record
  const sheet = useRef<ModalControl>(null)
  const [typed, setTyped] = useState<string>()
  const longest = useLongestName()

  async function save() {
    if (typed === '') UI.Toast(lan_str('smart_not_no_name'), 3000, false, 'top')
    if (typed && typed !== svcName) await rename(record, typed)
    // Unless he has gone on typing meanwhile.
    setTyped((latest) => (latest === typed ? undefined : latest))
  }

  return (
    <Row>
      <PictureButton
        picture={pictureOf(svcIcon)}
        label={lan_str('device_details_choose_icon')}
        size={36}
        onPress={() => sheet.current?.open()}
      />
      <TextField
        isInRow
        aria-label={lan_str('mine_name')}
        value={typed ?? svcName}
        maxLength={longest}
        onChangeText={setTyped}
        onBlur={() => void save()}
      />
      <IconSheet ref={sheet} devId={devId} epNum={Number(ep)} />
    </Row>
  )
}

import { useRef } from 'react'

import { StyleSheet } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { lan_str } from '@/i18n'
import { PictureButton, Row, TextField, useNameField, type ModalControl } from '@/ui'

import { IconSheet } from '../../nameAndIcon/iconSheet'
import { pictureOf } from '../../pictureOf'

import { rename } from './changes'

interface NameRowProps {
  record: SvcRecord
  /**
   * True if a rejected name stays in the field, so that the user can correct it; by default the old
   * name returns.
   */
  keepsRefused?: boolean
}

/**
 * Row to edit the name of a service in place. A press on the icon opens a sheet to change the icon
 * and the name.
 */
export function NameRow({ record, keepsRefused }: NameRowProps) {
  const { devId, ep, svcName = '', svcIcon } = record
  const sheet = useRef<ModalControl>(null)
  const maxLength = useMaxNameLength()
  const name = useNameField(svcName, (typed) => rename(record, typed), keepsRefused)

  return (
    <Row>
      <PictureButton
        picture={pictureOf(svcIcon)}
        label={lan_str('device_details_choose_icon')}
        size={24}
        style={styles.icon}
        onPress={() => sheet.current?.open()}
      />
      <TextField
        isInRow
        hasPencil
        aria-label={lan_str('mine_name')}
        maxLength={maxLength}
        {...name}
      />
      <IconSheet ref={sheet} devId={devId} epNum={Number(ep)} />
    </Row>
  )
}

/** Aligns the icon with those of other rows. */
const styles = StyleSheet.create({ icon: { marginHorizontal: -10 } })

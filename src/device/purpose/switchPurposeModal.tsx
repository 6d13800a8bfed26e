/*
 * Shows the possible purposes of a switch in a drop-down and reports the result through
 * changeMode. The parent opens it through pickOpen on the ref. A chosen purpose must be confirmed
 * before it is reported, whereas a press on the header reports the current one at once. Nothing
 * here writes to the device or the store.
 */
import { useImperativeHandle, useRef, type Ref } from 'react'

import { lan_str } from '@/i18n'
import { Row, RowCheck, RowText, UI, type ModalControl } from '@/ui'

import { DropDown } from './dropDown'
import { purposeName } from './purposes'

export interface PurposeControl {
  pickOpen(): void
}

interface SwitchPurposeModalProps {
  ref: Ref<PurposeControl>
  offSetY: number
  /** What this switch can be, and what it is. */
  subDevSevmap: { subList: string[] }
  svcId: string
  /** The user has agreed to it, or keeps what there is. */
  changeMode(svcId: string): void
}

/** Asks what a switch drives. */
export function SwitchPurposeModal({ ref, ...props }: SwitchPurposeModalProps) {
  const { offSetY, subDevSevmap, svcId, changeMode } = props
  const box = useRef<ModalControl>(null)
  useImperativeHandle(ref, () => ({ pickOpen: () => box.current?.open() }))

  // changeMode is called with the unchanged svcId, so the parent has to expect a value that it
  // already has.
  function keep() {
    box.current?.close()
    changeMode(svcId)
  }
  async function choose(purpose: string) {
    // The list closes before the question appears; after a refusal it stays closed and changeMode
    // isn't called.
    box.current?.close()
    const isSure = await UI.confirm({
      title: lan_str('device_switch_purpose'),
      bodyText: lan_str('device_switch_purpose_hint'),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('smart_switch'),
    })
    if (isSure) changeMode(purpose)
  }

  return (
    <DropDown
      ref={box}
      offSetY={offSetY}
      header={
        <Row onPress={keep}>
          <RowText>{lan_str('device_details_use')}</RowText>
        </Row>
      }
    >
      {subDevSevmap.subList.map((purpose) => (
        <Row
          key={purpose}
          isOneOf
          isChosen={purpose === svcId}
          onPress={() => void choose(purpose)}
        >
          <RowText>{purposeName(purpose)}</RowText>
          <RowCheck />
        </Row>
      ))}
    </DropDown>
  )
}

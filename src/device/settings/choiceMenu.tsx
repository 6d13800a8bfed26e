import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { type GestureResponderEvent } from 'react-native'

import { Row, RowCheck, RowText, type ModalControl } from '@/ui'

import { DropDown } from '../planned/dropDown'
import { measureRowBottom } from '../measureRowBottom'

export interface ChoiceMenuControl {
  /** Opens the menu below the pressed row. */
  openUnder(press: GestureResponderEvent): void
}

interface ChoiceMenuProps {
  ref?: Ref<ChoiceMenuControl>
  title: string
  choices: { code: string; name: string }[]
  current?: string
  onChoose(code: string): void
}

/** Drop-down menu with a few choices; a press selects one and closes the menu. */
export function ChoiceMenu({ ref, title, choices, current, onChoose }: ChoiceMenuProps) {
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  useImperativeHandle(ref, () => ({
    openUnder: (press) =>
      measureRowBottom(press, (bottom) => {
        setTop(bottom)
        menu.current?.open()
      }),
  }))
  const close = () => menu.current?.close()

  return (
    <DropDown
      ref={menu}
      offSetY={top}
      header={
        <Row onPress={close}>
          <RowText>{title}</RowText>
        </Row>
      }
    >
      {choices.map(({ code, name }) => (
        <Row
          key={code}
          isRadio
          isChosen={code === current}
          onPress={() => {
            close()
            onChoose(code)
          }}
        >
          <RowText>{name}</RowText>
          <RowCheck />
        </Row>
      ))}
    </DropDown>
  )
}

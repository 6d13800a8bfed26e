/*
 * Shows a drop-down of named choices whose place on screen is decided at the moment it opens. The
 * parent holds no open or closed state: it calls `openUnder` through the ref with the press event
 * of a row. The measured bottom of that row becomes the menu's offset, and a press on a choice
 * passes its code back through `onChoose`.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, type GestureResponderEvent } from 'react-native'

import { Row, RowCheck, RowText, Text, Type, type ModalControl } from '@/ui'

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
        // The offset is stored before opening, inside the callback, because the position is known
        // only once the measurement has arrived.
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
          <Text style={styles.title}>{title}</Text>
        </Row>
      }
    >
      {choices.map(({ code, name }) => (
        <Row
          key={code}
          isRadio
          isChosen={code === current}
          onPress={() => {
            // The menu is told to close first, so `onChoose` may navigate or open something else.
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

const styles = StyleSheet.create({ title: { ...Type.row, flex: 1, fontWeight: '600' } })

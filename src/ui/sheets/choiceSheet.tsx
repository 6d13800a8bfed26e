import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'

import { Picture } from '../picture'
import { Colors } from '../colors'
import { Pressable } from '../pressable'
import { Row, RowCheck, RowText, RowValue } from '../rows'
import { Height, Space, Type } from '../sizes'
import { Text } from '../text'

import { type ModalControl } from './modal'
import { TitledModalBox } from './titledModalBox'

interface Choice<Code> {
  code: Code
  name: string
  icon?: ImageSourcePropType
  /** Warning beside this choice, in red. */
  warning?: string
}

interface Question<Code> {
  title: string
  /** Text above the choices. */
  hint?: string
  choices: Choice<Code>[]
  /** Code of the choice that is selected when the sheet opens. */
  current?: Code
  /** A press on a choice confirms it at once; there is no confirm button. */
  isAtOnce?: boolean
  onConfirm(code: Code): void
  /** Called after `onConfirm`, once the sheet has closed: for a follow-up question. */
  onGone?(code: Code): void
}

export interface ChoiceSheetControl {
  open<Code extends string | number>(question: Question<Code>): void
}

/**
 * Sheet to select one of a few named choices. A page needs only one such sheet for all its
 * settings, as `open` sets the title and the choices.
 */
export function ChoiceSheet({ ref }: { ref: Ref<ChoiceSheetControl> }) {
  const sheet = useRef<ModalControl>(null)
  const [question, setQuestion] = useState<Question<string | number>>()
  const [chosen, setChosen] = useState<string | number>()
  useImperativeHandle(ref, () => ({
    open(asked) {
      setQuestion(asked as unknown as Question<string | number>)
      setChosen(asked.current)
      sheet.current?.open()
    },
  }))

  const { title = '', hint, choices = [], isAtOnce, onConfirm, onGone } = question ?? {}
  function confirm(wanted = chosen) {
    const choice = choices.find(({ code }) => code === wanted)
    if (choice) onConfirm?.(choice.code)
    sheet.current?.close(() => choice && onGone?.(choice.code))
  }

  return (
    <TitledModalBox
      ref={sheet}
      needTitle
      titleStr={title}
      needScroll
      footer={
        !isAtOnce && (
          <>
            <View style={styles.band} />
            <Pressable role="button" style={styles.confirm} onPress={() => confirm()}>
              <Text style={styles.confirmText}>{lan_str('app_determine')}</Text>
            </Pressable>
          </>
        )
      }
    >
      {!!hint && <Text style={styles.hint}>{hint}</Text>}
      <View role="radiogroup" aria-label={title}>
        {choices.map(({ code, name, icon, warning }) => {
          const isChosen = code === chosen
          return (
            <Row
              key={code}
              isRadio
              isChosen={isChosen}
              onPress={() => (isAtOnce ? confirm(code) : setChosen(code))}
            >
              {!!icon && (
                <Picture
                  source={icon}
                  style={styles.icon}
                  tintColor={isChosen ? Colors.green : Colors.twoFsColor}
                />
              )}
              <RowText>{name}</RowText>
              {!!warning && <RowValue isUrgent>{warning}</RowValue>}
              <RowCheck />
            </Row>
          )
        })}
      </View>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  hint: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingBottom: Space.s,
    color: Colors.threeFsColor,
    lineHeight: 18,
  },
  icon: { width: 18, height: 18 },
  band: { height: Space.s, backgroundColor: Colors.grayBgColor },
  confirm: { height: Height.row, alignItems: 'center', justifyContent: 'center' },
  confirmText: { ...Type.section, color: Colors.greenText },
})

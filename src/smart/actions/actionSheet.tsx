import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Button,
  numbers,
  Space,
  Text,
  TitledModalBox,
  Type,
  useSettled,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

import { type ActionRow } from './rows'

const wheels = [numbers(0, 720), numbers(0, 59)]

export interface ActionSheetControl {
  open(row: ActionRow): void
}

interface ActionSheetProps {
  ref: Ref<ActionSheetControl>
  onSave(row: ActionRow): void
}

/** Sets what one action does, and how long it waits. */
export function ActionSheet({ ref, onSave }: ActionSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [row, setRow] = useState<ActionRow>()
  useImperativeHandle(ref, () => ({
    open(opened) {
      setRow(opened)
      sheet.current?.open()
    },
  }))

  return (
    <TitledModalBox ref={sheet} needTitle titleStr={lan_str('device_set_tasks')} needScroll>
      {row && (
        <ActionForm
          key={row.uniquekey}
          row={row}
          onSave={(set) => {
            onSave(set)
            sheet.current?.close()
          }}
        />
      )}
    </TitledModalBox>
  )
}

function ActionForm({ row, onSave }: { row: ActionRow; onSave(row: ActionRow): void }) {
  const seconds = Number(row.delayTime)
  const [delays, setDelays] = useState([Math.floor(seconds / 60), seconds % 60])
  const save = useSettled(() => {
    const [minutes = 0, rest = 0] = delays
    onSave({ ...row, delayTime: String(60 * minutes + rest) })
  })

  return (
    <View style={styles.form}>
      <Text style={styles.title}>{lan_str('smart_delayed_time')}</Text>
      <ZMScrollPickView
        dataArray={wheels}
        selectValue={delays}
        units={[lan_str('message_minute'), lan_str('device_second')]}
        onChanged={({ col, row: place }) =>
          setDelays((old) => old.map((value, index) => (index === col ? place : value)))
        }
      />
      <Button label={lan_str('mine_save')} onPress={save} />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: Space.m, paddingHorizontal: Space.l, paddingBottom: Space.m },
  title: Type.section,
})

import {
  createElement,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { Platform, ScrollView, StyleSheet, View, type PointerEvent } from 'react-native'

import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Button,
  numbers,
  Space,
  Text,
  TitledModalBox,
  withWheelRow,
  Type,
  useFlushedConfirm,
  useScrollShadow,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'

import { actionTable } from './commands/actionTable'
import { type Command } from './commands/actionType'
import { ChoiceList } from './panels/choiceList'
import { panelTable } from './panels/panelTable'
import { SettingsPanel } from './panels/settingsPanel'
import { TilesPanel } from './panels/tilesPanel'
import { type ActionRow, type DeviceRow } from './rows'

const wheels = [numbers(0, 720), numbers(0, 59)]

export interface ActionSheetControl {
  open(row: ActionRow): void
}

interface ActionSheetProps {
  ref: Ref<ActionSheetControl>
  onSave(row: ActionRow): void
}

/** Sheet that edits an action and its delay. Changes apply only when the user saves. */
export function ActionSheet({ ref, onSave }: ActionSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [opened, setOpened] = useState<{ row?: ActionRow; count: number }>({ count: 0 })
  useImperativeHandle(ref, () => ({
    open(row) {
      setOpened(({ count }) => ({ row, count: count + 1 }))
      sheet.current?.open()
    },
  }))

  const { row, count } = opened
  const form = row && {
    onSave(set: ActionRow) {
      onSave(set)
      sheet.current?.close()
    },
  }
  return (
    <TitledModalBox ref={sheet} needTitle titleStr={lan_str('device_set_tasks')}>
      {row?.cellGroup === 'task' && <DeviceForm key={count} row={row} {...form!} />}
      {row && row.cellGroup !== 'task' && <Delay key={count} row={row} {...form!} />}
    </TitledModalBox>
  )
}

interface FormProps<Row extends ActionRow> {
  row: Row
  onSave(row: ActionRow): void
}

/**
 * Command with all fields cleared. It is applied before the new command, so that fields that the
 * user has unset in the form don't keep their old values.
 */
const noCommand: Command = { cmdId: undefined, cmdValue: undefined, cmdValueList: undefined }

function DeviceForm({ row, onSave }: FormProps<DeviceRow>) {
  const record = useService(row.devId, row.ep)
  const type = actionTable[row.svcId]
  const [command, setCommand] = useState<Command>(() => {
    const { cmdId, cmdValue, cmdValueList } = row
    const storedCommand = { cmdId, cmdValue, cmdValueList }
    return (record && type?.initialCommand?.(storedCommand, record)) ?? storedCommand
  })
  if (!record || !type) return null

  const panel = { record, command, onChange: setCommand }
  return (
    <Delay row={{ ...row, ...noCommand, ...command }} onSave={onSave}>
      {type.choices && <ChoiceList {...panel} choices={type.choices} />}
      {type.tiles && <TilesPanel {...panel} tiles={type.tiles} />}
      {type.settings && <SettingsPanel {...panel} type={type.settings} />}
      {type.panel && createElement(panelTable[type.panel], panel)}
    </Delay>
  )
}

/** Part of the sheet that all actions have in common: the delay and the save button. */
function Delay({ row, onSave, children }: FormProps<ActionRow> & { children?: ReactNode }) {
  const seconds = Number(row.delayTime)
  const [delays, setDelays] = useState([Math.floor(seconds / 60), seconds % 60])
  const save = useFlushedConfirm(() => {
    const [minutes = 0, rest = 0] = delays
    onSave({ ...row, delayTime: String(60 * minutes + rest) })
  })
  // In browsers, a mouse wheel that scrolls the sheet would also turn the delay's wheels once they
  // are under the pointer. So with a mouse, they can't be scrolled until the sheet is at its end.
  const { watch, fade: hasMoreBelow } = useScrollShadow()
  const [hasMouse, setHasMouse] = useState(false)
  const mouseDetection = Platform.OS === 'web' && {
    onPointerOver: ({ nativeEvent }: PointerEvent) =>
      setHasMouse(nativeEvent.pointerType === 'mouse'),
  }

  return (
    <>
      <ScrollView bounces={false} style={styles.scroller} {...watch} {...mouseDetection}>
        {children}
        <View style={styles.delay}>
          <Text style={styles.title}>{lan_str('smart_delayed_time')}</Text>
          <ZMScrollPickView
            dataArray={wheels}
            selectValue={delays}
            units={[lan_str('message_minute'), lan_str('device_second')]}
            onChanged={(change) => setDelays(withWheelRow(change))}
            scrollEnabled={!hasMouse || !hasMoreBelow}
          />
        </View>
      </ScrollView>
      <Button label={lan_str('mine_save')} onPress={save} style={styles.save} />
    </>
  )
}

const styles = StyleSheet.create({
  scroller: { flexShrink: 1 },
  delay: { gap: Space.m, padding: Space.l },
  title: Type.section,
  save: { marginHorizontal: Space.l, marginVertical: Space.s },
})

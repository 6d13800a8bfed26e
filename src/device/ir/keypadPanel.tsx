/*
 * Shows a remote's keys in a grid and turns taps and long presses into commands for the device.
 * The command ids and special rules come from `keyCommands`, looked up by the record's service, so
 * the same panel serves different types of device. Sending and deleting go out as commands through
 * `send`, whereas renaming goes through an entry saver that works on the key list.
 */
import { createEntrySaver } from '@/app/saving/saveEntry'
import { lan_str, type TextKey } from '@/i18n'
import { askOnSheet, Row, RowText, UI, useDoubleTapGuard } from '@/ui'

import { showUnchanged } from '../commands'
import { type ControlViewProps } from '../panelProps'
import { PanelFrame } from '../panels/panelFrame'
import { usePressFeedback } from '../panels/usePressFeedback'
import { usePanel } from '../panels/usePanel'

import { KeyGrid } from './keyGrid'
import { keyCommands, keyList, keysOf, type RemoteKey } from './remoteKeys'

const changes = {
  rename: 'device_wifi_infrared_modify_name',
  remove: 'device_wifi_infrared_delete',
} satisfies Record<string, TextKey>

const askChange = (name: string) =>
  askOnSheet<keyof typeof changes>(
    (finish) =>
      (['rename', 'remove'] as const).map((change) => (
        <Row key={change} onPress={() => finish(change)}>
          <RowText>{lan_str(changes[change])}</RowText>
        </Row>
      )),
    { needTitle: true, titleStr: name },
  )

/**
 * Callers tell two results apart: an empty string means the user confirmed without text, undefined
 * means there is no name to use and nothing should happen.
 */
export const askKeyName = (text?: string) =>
  UI.askText({
    title: lan_str('mine_name'),
    placeholder: lan_str('device_lock_enter_name'),
    text,
  })

/**
 * Panel of user-defined keys: a tap sends a key, a long press renames or deletes it. `onAdd` starts
 * to create a key, which works differently for each type of device.
 */
export function KeypadPanel({ onAdd, ...props }: ControlViewProps & { onAdd(): void }) {
  const { record, send } = usePanel(props)
  // Without a record, or for a service without key commands, this is empty and the frame is shown
  // without a grid.
  const commands = record && keyCommands(record.svcId)
  const { press, indicatorFor } = usePressFeedback()
  const isRepeatedTap = useDoubleTapGuard()

  async function change(key: RemoteKey) {
    if (!commands) return
    const former = String(key.name ?? '')
    const wanted = await askChange(former)
    if (wanted === 'remove') {
      if (
        await UI.confirm({
          title: lan_str('house_hint'),
          bodyText: lan_str('device_button_delete'),
        })
      )
        void send({ cmdId: commands.remove, cmdValue: key.id })
    } else if (wanted === 'rename') {
      // An empty name is rejected only for services that need one; elsewhere it is saved like any
      // other.
      const name = await askKeyName(former)
      if (name === '' && commands.needsName)
        UI.Toast(lan_str('smart_not_no_name'), 3000, false, 'center')
      else if (name !== undefined) {
        // The service id comes from the record and overrides whatever `props` carries, so the list
        // matches the service that the commands were chosen for.
        const list = keyList({ ...props, svcId: record.svcId })
        const status = await createEntrySaver(key)(list, { name })
        if (status) showUnchanged(status)
      }
    }
  }

  return (
    <PanelFrame record={record}>
      {commands && (
        <KeyGrid
          keys={keysOf(record)}
          onPress={({ id }) => {
            // The guard is called first so that it sees each tap, but a repeated tap is dropped
            // only where a key opens doors. Other remotes need quick repeats, such as several
            // presses of a volume key.
            if (isRepeatedTap(String(id)) && commands.opensDoors) return
            void press(String(id), () => send({ cmdId: commands.send, cmdValue: id }))
          }}
          indicatorFor={({ id }) => indicatorFor(String(id))}
          onHold={(key) => void change(key)}
          onAdd={onAdd}
        />
      )}
    </PanelFrame>
  )
}

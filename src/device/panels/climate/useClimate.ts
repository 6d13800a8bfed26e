import { useEffect } from 'react'

import { devActions } from '@/app/actions'
import { readAttributes } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'

import { usePanel } from '../usePanel'

import { type ClimateKind } from './kind'

/** Reads an attribute once when the panel opens, as the device doesn't report it by itself. */
function useOpeningRead(
  { devId, epNum }: ControlViewProps,
  { svcId, readOnOpen: attrId }: ClimateKind,
  isKnown: boolean,
) {
  useEffect(() => {
    if (!isKnown || !attrId) return
    void readAttributes(devId, { endpoint: epNum, svcId, attrId }).then(([answer]) => {
      const { status, attrValue } = answer
      if (status < 0 || !isFilled(attrValue) || attrValue === '0') return
      store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo: [answer] }))
    })
  }, [devId, epNum, svcId, attrId, isKnown])
}

/** State and commands for the panel of a climate device. The phone vibrates with each command. */
export function useClimate(props: ControlViewProps, kind: ClimateKind) {
  const { record, isOnline, set, sendToggle } = usePanel(props, { vibrates: true })
  useOpeningRead(props, kind, !!record)

  const isReady = !kind.needsState || (!!record?.devType && isFilled(record.attrId1))
  const power = record?.attrId1 ?? (kind.needsState ? '0' : '1')
  const isOn = isOnline && power !== '0'

  /**
   * Sets an attribute optimistically and sends the command, together with the commands that
   * `withRelated` adds. A toggle ignores the second tap of a double tap.
   */
  function change(attribute: number, value: string, command: PanelCommand, isToggle = false) {
    if (!isReady) return UI.Toast(lan_str('home_security_loading'), 3000, true, 'top')
    const commands = (record && kind.withRelated?.(record, command)) ?? [command]
    const expected = { [`attrId${attribute}`]: value }
    if (isToggle) sendToggle(expected, ...commands)
    else set(expected, ...commands)
  }
  function toggle() {
    const next = isOn ? '0' : '1'
    change(1, next, kind.power?.(!isOn) ?? { cmdId: '1', cmdValue: next }, true)
  }

  return { record, isOnline, isOn, change, toggle }
}

export type Climate = ReturnType<typeof useClimate>

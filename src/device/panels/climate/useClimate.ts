import { useEffect } from 'react'

import { devActions } from '@/app/actions'
import { readAttributes } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../control/panelProps'

import { usePanel } from '../usePanel'

import { type ClimateKind } from './kind'

/** Asks the device once for an attribute that it doesn't report by itself. */
function useOpeningRead(
  { devId, epNum }: ControlViewProps,
  { svcId, asksFor: attrId }: ClimateKind,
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

/** A climate device and what its panel can do with it; each command can be felt. */
export function useClimate(props: ControlViewProps, kind: ClimateKind) {
  const { record, isOnline, send } = usePanel(props, { vibrates: true })
  useOpeningRead(props, kind, !!record)

  const isComplete = !!record?.devType && isFilled(record.attrId1)
  const power = record?.attrId1 ?? (kind.isGuarded ? '0' : '1')
  const isOn = isOnline && power !== '0'

  /** Sends one command alone. */
  async function tell(command: PanelCommand) {
    if (isComplete || !kind.isGuarded) return send(command)
    UI.Toast(lan_str('home_security_loading'), 3000, true, 'top')
    return false
  }
  /** Changes what the device does, with all that it wants to hear of that. */
  async function change(command: PanelCommand) {
    if (!record || !isComplete || !kind.complete) return tell(command)
    return send(...kind.complete(record, command))
  }
  const toggle = () =>
    void change(kind.power?.(!isOn) ?? { cmdId: '1', cmdValue: isOn ? '0' : '1' })

  return { record, isOnline, isOn, tell, change, toggle }
}

export type Climate = ReturnType<typeof useClimate>

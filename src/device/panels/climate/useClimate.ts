import { useEffect } from 'react'

import { devActions } from '@/app/actions'
import { readAttributes } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { type ControlViewProps } from '../../control/panelProps'
import { type PanelCommand } from '../../control/useDeviceCommand'

import { usePanel, type Send } from '../usePanel'

/** A climate device's record and how its panel sends; each command can be felt. */
export const useClimate = (props: ControlViewProps) => usePanel(props, { vibrates: true })

/** Refuses, with a word to the user, while the device hasn't told yet what it is and does. */
export function useGuardedClimate(props: ControlViewProps) {
  const climate = useClimate(props)
  const { record } = climate
  const isKnown = !!record?.devType && isFilled(record.attrId1)
  const send: Send = async (...commands: PanelCommand[]) => {
    if (isKnown) return climate.send(...commands)
    UI.Toast(lan_str('home_security_loading'), 3000, true, 'top')
    return false
  }
  return { ...climate, send }
}

/** Asks the device once for an attribute that it doesn't report by itself. */
export function useOpeningRead(
  { devId, epNum }: ControlViewProps,
  { svcId, attrId, isKnown }: { svcId: string; attrId: string; isKnown: boolean },
) {
  useEffect(() => {
    if (!isKnown) return
    void readAttributes(devId, { endpoint: epNum, svcId, attrId }).then(([answer]) => {
      const { status, attrValue } = answer
      if (status < 0 || !isFilled(attrValue) || attrValue === '0') return
      store.dispatch(devActions.request_updatesvcAttributes({ devId, attrsInfo: [answer] }))
    })
  }, [devId, epNum, svcId, attrId, isKnown])
}

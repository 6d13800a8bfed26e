import { useEffect } from 'react'

import { askDevice } from '@/app/gateway/requests'
import { store, useAppSelector, type SvcRecord } from '@/app/store'

import { type TileBehaviour } from './behaviour'

const ask = ({ devId, ep, svcId }: SvcRecord, cmdId: string) =>
  void askDevice(devId, { endpoint: Number(ep), svcId, cmdId, cmdValue: '' })

/**
 * Asks all devices of a type for what they don't report by themselves, as soon as there is a link.
 * Their reports are the answer.
 */
export function useQuestions(types: readonly string[], questions: TileBehaviour['questions']) {
  const canAsk = useAppSelector(({ appState }) => !!questions && !!appState.mqttAisle)
  useEffect(() => {
    if (!canAsk || !questions) return
    for (const service of Object.values(store.getState().devStore.sevmap)) {
      if (types.includes(service.svcId)) questions(service).forEach((cmdId) => ask(service, cmdId))
    }
  }, [canAsk, types, questions])
}

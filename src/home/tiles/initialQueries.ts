import { useEffect } from 'react'

import { sendToDevice } from '@/app/gateway/requests'
import { store, useAppSelector, type SvcRecord } from '@/app/store'

import { type TileBehaviour } from './behaviour'

const sendQuery = ({ devId, ep, svcId }: SvcRecord, cmdId: string) =>
  void sendToDevice(devId, { endpoint: Number(ep), svcId, cmdId, cmdValue: '' })

/**
 * Once connected, queries all devices of these types for state that they don't report by
 * themselves. The devices respond with normal reports.
 */
export function useInitialQueries(types: readonly string[], queries: TileBehaviour['queries']) {
  const canAsk = useAppSelector(({ appState }) => !!queries && !!appState.mqttAisle)
  useEffect(() => {
    if (!canAsk || !queries) return
    for (const service of Object.values(store.getState().devStore.sevmap)) {
      if (types.includes(service.svcId))
        queries(service).forEach((cmdId) => sendQuery(service, cmdId))
    }
  }, [canAsk, types, queries])
}

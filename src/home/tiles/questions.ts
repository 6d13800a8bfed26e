import { useEffect } from 'react'

import { store, useAppSelector, type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'

import { type TileBehaviour } from './behaviour'

function ask({ devId, ep, svcId }: SvcRecord, cmdId: string) {
  const command = { endpoint: Number(ep), svcId, cmdId, cmdValue: '' }
  TovikSDKManager.dev_svcCmdsRequest(devId, [command]).catch((error) =>
    log.warn(`question to ${devId}: ${error}`),
  )
}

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

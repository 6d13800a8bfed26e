import { useCallback } from 'react'

import { useHouse } from '@/app/store'
import { SvcType } from '@/app/store/svcType'

import { sendCommands } from '../useDeviceCommand'

import { type BatchSvcCmd } from './groupLights'

const PASS_ON = '46'

/** Sends one command for each light at once; the gateway passes them on. */
export function useLightBatch() {
  const { mainGwId = '' } = useHouse()
  return useCallback(
    async (cmds: BatchSvcCmd[]) =>
      sendCommands(mainGwId, 1, [{ svcId: SvcType.svcGateway, cmdId: PASS_ON, cmdValue: cmds }]),
    [mainGwId],
  )
}

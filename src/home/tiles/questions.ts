import { store, type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'

/** Asks all devices of a type for what they don't report by themselves. Their reports are the answer. */
export function askHosts(types: readonly string[], questions: (service: SvcRecord) => string[]) {
  for (const service of Object.values(store.getState().devStore.sevmap)) {
    const { devId, ep, svcId } = service
    if (!types.includes(svcId)) continue
    for (const cmdId of questions(service)) {
      const command = { endpoint: Number(ep), svcId, cmdId, cmdValue: '' }
      TovikSDKManager.dev_svcCmdsRequest(devId, [command]).catch((error) =>
        log.warn(`question to ${devId}: ${error}`),
      )
    }
  }
}

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'

/**
 * Ends the call of a door phone, which continues until it gets this command. Other cameras need
 * none.
 */
export function hangUp({ devId, ep, svcId }: Pick<SvcRecord, 'devId' | 'ep' | 'svcId'>) {
  if (svcId !== SvcType.svcDoorPhone) return
  void sendCommands(devId, Number(ep), [{ svcId, cmdId: '1', cmdValue: '3' }])
}

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'

/**
 * Ends the call with a door phone. Without this command, the door phone would continue the call.
 * Other cameras don't need a command.
 */
export function hangUp({ devId, ep, svcId }: Pick<SvcRecord, 'devId' | 'ep' | 'svcId'>) {
  if (svcId !== SvcType.svcDoorPhone) return
  void sendCommands(devId, Number(ep), [{ svcId, cmdId: '1', cmdValue: '3' }])
}

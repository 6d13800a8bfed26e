import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'

/** A door phone goes on with its talk until it is told; other cameras need no word. */
export function hangUp({ devId, ep, svcId }: Pick<SvcRecord, 'devId' | 'ep' | 'svcId'>) {
  if (svcId !== SvcType.svcDoorPhone) return
  void sendCommands(devId, Number(ep), [{ svcId, cmdId: '1', cmdValue: '3' }])
}

/*
 * Adapts the doorbell service's records to the archive interface. A read waits for sign-in, queues
 * a request for one page and maps the items to alarm records, whose previews and files load only
 * on demand. Reads share one sign-in promise and the latest question, by which a queued read
 * notices that it is outdated.
 */
import { NavigationService } from '@/app/navigation'

import {
  clearRecords,
  hasPictures,
  isClip,
  isStream,
  readRecords,
  signIn,
  smallPictures,
  timeOf,
  type EquesMessageItem,
} from './doorbellRecords'
import { type Archive, type Camera, type AlarmRecord } from './alarmRecord'
import { openPictures } from './openPictures'

const kindOf = (alarmFlag: string) => (alarmFlag === '1' ? 'alarm' : 'ring')

/** Rings and alarms of a video doorbell. */
export function doorbellArchive(camera: Camera): Archive {
  const { devId, titleName: deviceName } = camera
  let signingIn: Promise<unknown> | undefined
  let latest = ''

  function open(item: EquesMessageItem, preview: string[]) {
    const shown = { messInfo: item, deviceName }
    if (isClip(item)) NavigationService.navigate('Eques_Video', shown)
    else if (hasPictures(item)) NavigationService.navigate('Eques_Picture', shown)
    else openPictures(preview, camera)
  }

  return {
    flags: ['2', '1'],
    async read({ alarmFlag, startTime, endTime }, last) {
      const question = `${alarmFlag} ${startTime}`
      latest = question
      // Concurrent reads share this single attempt. `signIn` resolves to false when it fails, so
      // the request below is sent either way.
      await (signingIn ??= signIn())
      // Let the pages overlap by 1 ms: further records may have the same time as the last one of
      // the previous page.
      const end = last ? last.time + 1 : endTime
      // The question leaves out `last`, so loading a further page doesn't outdate the list;
      // another flag or start time does.
      const isWanted = () => latest === question
      // A failure ends up as `undefined`, distinct from the empty array of a page without records.
      const items = await readRecords(devId, kindOf(alarmFlag), [startTime, end], isWanted).catch(
        () => null,
      )
      return items?.map((item): AlarmRecord => ({
        id: [item.create ?? timeOf(item), item.pvid ? '' : item.fid].join(' '),
        time: timeOf(item),
        text: item.pvid ? 'smartlock_someone_stayed' : 'smart_lock_doorbell',
        isAlarm: !!item.pvid,
        hasClip: isClip(item) && !isStream(item),
        preview: () => smallPictures(item),
        open: (preview) => open(item, preview),
      }))
    },
    clear: (alarmFlag) => clearRecords(devId, kindOf(alarmFlag)),
  }
}

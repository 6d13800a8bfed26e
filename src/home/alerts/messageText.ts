import { messageText, messageValues } from '@/app/notices/messageValues'
import { sevKey, type DevStore } from '@/app/store'
import { lan_str } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'

type Names = Pick<DevStore, 'sevmap' | 'scenelist' | 'timeTaskList' | 'linkageTaskList'>

/**
 * Current name of the device, scene or task that the message is about; the name in the message
 * itself may be outdated.
 */
function nameOf(message: MessageRecord, home: Names): string {
  const { deviceId = '', epNum = '', smartId } = message
  const isMeant = (id: string) => String(id) === String(smartId)
  const current = {
    1: () => home.sevmap[sevKey(deviceId, epNum)]?.svcName,
    2: () =>
      deviceId &&
      Object.entries(home.sevmap).find(([key]) => key.startsWith(deviceId))?.[1].svcName,
    3: () => home.scenelist.find(({ sceneId }) => isMeant(sceneId))?.name,
    4: () => home.timeTaskList.find(({ iftttId }) => isMeant(iftttId))?.name,
    5: () => home.linkageTaskList.find(({ programId }) => isMeant(programId))?.name,
  }[Number(message.messageType)]
  return current?.() || message.name || lan_str('device_unknown')
}

/** Text of a message, in one line. */
export const getMessageContent = (message: MessageRecord, home: Names): string =>
  messageText(message.messageCode, {
    ...messageValues(message),
    name: nameOf(message, home),
  })

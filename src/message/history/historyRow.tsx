import { StyleSheet } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { eventText } from '@/app/notices/messageValues'
import { parseJson } from '@/app/store/values'
import { type MessageRecord } from '@/platform/bridge'
import { ImageRegistry, Picture, Pressable, Radius } from '@/ui'

import { type DayPosition } from '../days/dayList'
import { DayRow } from '../days/dayRow'
import { isAlarm, timeOf } from '../list/messages'

import { type DevMessageRouteParams } from './params'

type Viewer = Pick<DevMessageRouteParams, 'titleName' | 'routeName'>

/**
 * Codes of messages that come with a picture or clip from the lock's camera: somebody is at the
 * door, or lingers there.
 */
const codesWithMedia = ['010131', '010151']

const viewers = {
  Device: { picture: 'Device_CameraAlarmPicView', clip: 'Device_CameraAlarmVideoView' },
  Message: { picture: 'Home_CameraAlarmPicView', clip: 'Home_CameraAlarmVideoView' },
} as const

interface Medium {
  kind: 'picture' | 'clip'
  uri: string
}

/**
 * Picture or clip attached to a message. `undefined` if the message has neither, or if it has both,
 * as it is then unclear which of them to show.
 */
export function mediumOf({ messageCode, extData }: MessageRecord): Medium | undefined {
  if (!codesWithMedia.includes(messageCode)) return undefined
  const { picUrl, videoUrl } = parseJson<{ picUrl?: string; videoUrl?: string }>(extData) ?? {}
  if (picUrl && !videoUrl) return { kind: 'picture', uri: picUrl }
  if (videoUrl && !picUrl) return { kind: 'clip', uri: videoUrl }
}

function MediumButton({ message, viewer }: { message: MessageRecord; viewer: Viewer }) {
  const medium = mediumOf(message)
  if (!medium) return null
  const { kind, uri } = medium

  function open() {
    const route = viewers[viewer.routeName as keyof typeof viewers]?.[kind]
    if (route) NavigationService.navigate(route, { uri, deviceName: viewer.titleName })
  }
  return (
    <Pressable role="button" aria-label={eventText(message)} hitSlop={4} onPress={open}>
      <Picture
        source={kind === 'picture' ? { uri } : ImageRegistry.common.icon_alarm_video}
        style={styles.medium}
      />
    </Pressable>
  )
}

interface HistoryRowProps {
  message: MessageRecord
  place: DayPosition
  /**
   * Determines the screens on which attached pictures and clips open. If `undefined`, attachments
   * aren't shown.
   */
  viewer?: Viewer
}

/** Row of a message history: a message with its time, text and attachment. */
export const HistoryRow = ({ message, place, viewer }: HistoryRowProps) => (
  <DayRow time={timeOf(message)} text={eventText(message)} isAlarm={isAlarm(message)} place={place}>
    {viewer && <MediumButton message={message} viewer={viewer} />}
  </DayRow>
)

const styles = StyleSheet.create({
  medium: { width: 40, height: 40, borderRadius: Radius.dialog },
})

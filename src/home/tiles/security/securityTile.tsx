/*
 * Merges the tile's own state, the alarm of its sensors and a scan animation into one face, and
 * lets that face decide what a press does. `securityFace` settles the priority at each render, so
 * the handlers needn't compare alarm and scan themselves. A scan is only local state that a timer
 * moves on; it sends nothing to the sensors.
 */
import { memo, useState } from 'react'

import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { useTimer } from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { TileButton, tilePicture, type HomeTileProps } from '../homeTile'
import { useTile } from '../useTile'

import { securityFace, type Scan } from './alarm'
import { useAlarm } from './useAlarm'

/** Duration of the scan animation, and then of its result, in milliseconds. */
const SCAN = 2000

/** Security tile of a room: shows which sensor has raised an alarm, and opens its messages. */
export const SecurityTile = memo(function SecurityTile(props: HomeTileProps) {
  const { zoneId, room, tile, kind, width } = props
  const own = useTile(zoneId, tile, kind)
  const { services } = own
  const { alarm, markRead } = useAlarm(services)
  const [scan, setScan] = useState<Scan>()
  const step = useTimer()
  const { name, face } = securityFace(own, services, { alarm, scan })

  function startScan() {
    setScan('loading')
    // The second timer starts when the first one fires: 2000 ms of 'loading', 2000 ms of
    // 'allright', then the own face returns.
    step.start(() => {
      setScan('allright')
      step.start(() => setScan(undefined), SCAN)
    }, SCAN)
  }

  function openMessages() {
    const [only, ...others] = services
    if (!only) return
    // Several sensors open the message list of their zone, and nothing is marked as read here.
    if (others.length) {
      return NavigationService.navigate('MessageView', { filterRoomDatas: only.zone })
    }
    markRead()
    NavigationService.navigate('MessageDevDetail', {
      titleName: only.svcName,
      devId: only.devId,
      messageType: '1',
      epNum: only.ep,
      smartId: '',
      routeName: 'Message',
      alarmFlag: '1',
    })
  }

  const openSheet = () => own.openSheet(lan_str('device_security'))
  // The last branch compares identity: `securityFace` passes on the own face unchanged but builds
  // a new object for a scan, so presses during the animation do nothing.
  function press() {
    if (face.state === 'warning') openMessages()
    else if (face.state === 'online') startScan()
    else if (face.state === 'offline') openSheet()
    else if (face === own.face) own.press()
  }

  return (
    <TileButton
      name={name}
      room={room}
      face={face}
      picture={tilePicture(tile, services[0])}
      width={width}
      press={press}
      openSheet={openSheet}
    />
  )
}, isDeepEqual)

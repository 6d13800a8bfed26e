/*
 * Shows the memory card of a camera or a video doorbell, each on a page of its own that queries
 * the card and hands it to a shared view. The camera page can also format the card: after a
 * confirmation it sends the command, sets the queried data to the formatting state, and asks again
 * until another state is reported, which decides the final message. The doorbell page only reads.
 */
import { useEffect, useRef } from 'react'

import { sendToDevice, NO_ANSWER } from '@/app/gateway/requests'
import { type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { showRequestFailed } from '@/device'
import {
  Button,
  EmptyState,
  ImageRegistry,
  Page,
  QueryState,
  UI,
  useQuery,
  useBusy,
  useTimer,
} from '@/ui'

import { bellOf, useDoorbellRecord } from '../doorbell/bell'
import { readCameraCard, readDoorbellCard } from './card'
import { CardView } from './cardView'

/** Polling interval while the camera formats its card (ms). */
const POLL_INTERVAL = 4000

const showToast = (key: TextKey) => UI.Toast(lan_str(key), 2000, false, 'center')

/** Memory card of a camera, with a button to format it. */
export function CameraCardPage({ route }: ScreenProps<'LC_CameraStorageFormat'>) {
  const { deviceId } = route.params
  const asked = useQuery(route.params, readCameraCard)
  const { data: card, hasFailed, refetch, setData } = asked
  const [isAsking, run] = useBusy()
  const isFormatting = card?.state === 'formatting'
  // Set once the camera accepts the command sent from this page, and cleared when the outcome is
  // announced. Without it, merely opening the page with a ready card would announce a successful
  // formatting.
  const wasFormatted = useRef(false)
  const { start } = useTimer()

  useEffect(() => {
    // Whatever `start` returns becomes the cleanup of this effect, so React calls it before the
    // effect runs again and when the page closes.
    if (isFormatting) return start(refetch, POLL_INTERVAL)
    // While no card is known the flag stays set, so the outcome can still be announced when a
    // later request brings one.
    if (!card || !wasFormatted.current) return
    wasFormatted.current = false
    showToast(
      card.state === 'ready' ? 'ai_camera_formatting_succeeds' : 'ai_camera_formatting_fails',
    )
  }, [refetch, card, hasFailed, isFormatting, start])

  async function ask() {
    const isSure = await UI.confirm({
      bodyText: lan_str('ai_camera_formatting_hint'),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('app_determine'),
    })
    // Only the sending goes through `run`, not the time that the dialog is open.
    if (isSure) await run(format)
  }

  async function format() {
    const command = { svcId: SvcType.svcLeCameraDevice, cmdId: '9', cmdValue: { channelId: '0' } }
    const [{ status }] = await sendToDevice(deviceId, { endpoint: 1, ...command })
    if (status === 0) {
      wasFormatted.current = true
      // Enters the formatting state without waiting for the camera to report it, which disables
      // the button and makes the effect start polling.
      return setData({ state: 'formatting' })
    }
    if (status === NO_ANSWER) showRequestFailed()
    else showToast('ai_camera_formatting_fails')
    // Reached after both kinds of failure. A missing answer doesn't tell whether the command
    // arrived, so the state is read again.
    refetch()
  }

  return (
    <Page
      title={lan_str('ai_camera_storage')}
      foot={
        card &&
        card.state !== 'none' && (
          <Button
            label={lan_str(isFormatting ? 'ai_camera_formatting_ing' : 'device_formatting')}
            disabled={isFormatting}
            busy={isAsking}
            danger
            onPress={() => void ask()}
          />
        )
      }
    >
      <QueryState {...asked} />
      {card && <CardView card={card} />}
    </Page>
  )
}

/** Memory card of a video doorbell, which can only be formatted on the doorbell itself. */
export function DoorbellCardPage({ route }: ScreenProps<'Eques_CameraStorageFormat'>) {
  const record = useDoorbellRecord(route.params.devId)
  // Without a record there is no doorbell to ask, and the query state is left out below as well.
  const asked = useQuery(record && bellOf(record), readDoorbellCard)
  const card = asked.data
  return (
    <Page title={lan_str('ai_camera_storage')}>
      {record && <QueryState isDevice {...asked} />}
      {card?.state === 'none' ? (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('ai_camera_storage_no')}
        />
      ) : (
        card && <CardView card={card} />
      )}
    </Page>
  )
}

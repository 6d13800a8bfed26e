import { useEffect, useRef } from 'react'

import { askDevice, NO_ANSWER } from '@/app/gateway/requests'
import { type ScreenProps } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { tellTimeout } from '@/device'
import {
  Button,
  EmptyState,
  ImageRegistry,
  Page,
  Pending,
  UI,
  useAnswer,
  useBusy,
  useTimer,
} from '@/ui'

import { bellOf, useDoorbellRecord } from '../doorbell/bell'
import { readCameraCard, readDoorbellCard } from './card'
import { CardView } from './cardView'

/** So often a camera is asked whether it has done with its card. */
const LOOK_EVERY = 4000

const tell = (key: TextKey) => UI.Toast(lan_str(key), 2000, false, 'center')

/** The memory card of a camera, which can be wiped here. */
export function CameraCardPage({ route }: ScreenProps<'LC_CameraStorageFormat'>) {
  const { deviceId } = route.params
  const asked = useAnswer(route.params, readCameraCard)
  const { answer: card, hasFailed, again, put } = asked
  const [isAsking, run] = useBusy()
  const isFormatting = card?.state === 'formatting'
  const isWiped = useRef(false)
  const { start } = useTimer()

  useEffect(() => {
    if (isFormatting) return start(again, LOOK_EVERY)
    if (!card || !isWiped.current) return
    isWiped.current = false
    tell(card.state === 'ready' ? 'ai_camera_formatting_succeeds' : 'ai_camera_formatting_fails')
  }, [again, card, hasFailed, isFormatting, start])

  async function ask() {
    const isSure = await UI.confirm({
      bodyText: lan_str('ai_camera_formatting_hint'),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('app_determine'),
    })
    if (isSure) await run(format)
  }

  async function format() {
    const command = { svcId: SvcType.svcLeCameraDevice, cmdId: '9', cmdValue: { channelId: '0' } }
    const [{ status }] = await askDevice(deviceId, { endpoint: 1, ...command })
    if (status === 0) {
      isWiped.current = true
      return put({ state: 'formatting' })
    }
    if (status === NO_ANSWER) tellTimeout()
    else tell('ai_camera_formatting_fails')
    again()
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
      <Pending {...asked} />
      {card && <CardView card={card} />}
    </Page>
  )
}

/** The memory card of a video doorbell, which only the doorbell itself can wipe. */
export function DoorbellCardPage({ route }: ScreenProps<'Eques_CameraStorageFormat'>) {
  const record = useDoorbellRecord(route.params.devId)
  const asked = useAnswer(record && bellOf(record), readDoorbellCard)
  const card = asked.answer
  return (
    <Page title={lan_str('ai_camera_storage')}>
      {record && <Pending isDevice {...asked} />}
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

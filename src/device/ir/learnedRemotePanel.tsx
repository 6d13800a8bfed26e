import { useEffect, useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { isConnected, NO_ANSWER } from '@/app/gateway/requests'
import { waitForEvent } from '@/app/gateway/waitForEvent'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Space, Text, Type, UI } from '@/ui'

import { askEndpoint, showFailure } from '../commands'
import { type ControlViewProps } from '../panelProps'

import { askKeyName, KeypadPanel } from './keypadPanel'
import { keyList } from './remoteKeys'

/** Timeout (ms) for the user to press the key on the old remote. */
const LEARN_TIMEOUT = 60_000
const FULL = -10056

const showToast = (key: TextKey) => UI.Toast(lan_str(key), 3000, false, 'center')
const showRejection = (status: number) =>
  status === FULL ? showToast('device_button_quantity') : showFailure(status)

const Learning = () => (
  <View style={styles.learning}>
    <Text style={styles.hint}>{lan_str('device_wifi_infrared_add_way')}</Text>
    <Image source={ImageRegistry.deviceIcon.icon_infrared_learn} style={styles.picture} />
    <Text style={styles.state}>{lan_str('device_wifi_infrared_add_ing')}</Text>
  </View>
)

/**
 * Waits for the event with the next code that this remote learns; the code is empty if the blaster
 * keeps it to itself. All phones receive the event, but only the phone that started learning waits
 * for it.
 */
const nextCode = ({ devId }: ControlViewProps) =>
  waitForEvent(
    'svc_attrsChangeCallback',
    ({ devId: from, attrsInfo }) => {
      const learned = attrsInfo.find(
        ({ svcId, attrId, attrValue }) =>
          svcId === SvcType.svcInfraredLearning &&
          String(attrId) === '5' &&
          attrValue !== undefined,
      )
      return from === devId ? learned?.attrValue : undefined
    },
    LEARN_TIMEOUT,
  )

/**
 * Learns one key at a time. Learning ends when the key is saved, on a timeout or an error, when the
 * user cancels, or when the panel is unmounted.
 */
function useLearning(panel: ControlViewProps) {
  const { devId, epNum } = panel
  const giveUp = useRef(() => {})
  useEffect(() => () => giveUp.current(), [])

  return async () => {
    const name = await askKeyName()
    if (name === undefined) return
    const key = { name, curs: '', link: '' }
    const code = nextCode(panel)
    let isGivenUp = false
    const dialog = new UI.Dialog({
      body: <Learning />,
      cancelLabelText: '',
      confirmLabelText: lan_str('smart_closed_2'),
      onClosed() {
        isGivenUp = true
        code.stop()
      },
    })
    giveUp.current = () => dialog.close()
    dialog.open()

    /** Resolves only with a status that ends learning. Otherwise the code counts, not the reply. */
    const rejectionOf = (cmdId: string, endsLearning: (status: number) => boolean) =>
      new Promise<{ status: number }>((resolve) => {
        void askEndpoint(devId, epNum, [{ cmdId, cmdValue: key }]).then(
          (status) => endsLearning(status) && resolve({ status }),
        )
      })

    const start = await Promise.race([
      rejectionOf('6', (status) => status < (isConnected() ? NO_ANSWER : 0)),
      code.result.then((learned) => ({ learned })),
    ])
    if (isGivenUp) return
    if ('status' in start) {
      dialog.close()
      return showRejection(start.status)
    }
    const { learned } = start
    if (learned === undefined) {
      dialog.close()
      return showToast('device_button_add_outtime')
    }
    const list = keyList({ devId, epNum, svcId: SvcType.svcInfraredLearning })
    const { status = 0 } = await Promise.race([
      rejectionOf('7', (status) => status === FULL),
      createEntrySaver()(list, { ...key, ...(learned !== '' && { code: learned }) }).then(
        (status) => ({ status }),
      ),
    ])
    dialog.close()
    if (status < 0) showRejection(status)
  }
}

/** Panel of a remote whose keys were learned from the appliance's original remote. */
export function IrLearnerView(props: ControlViewProps) {
  const learn = useLearning(props)
  return <KeypadPanel {...props} onAdd={() => void learn()} />
}

const styles = StyleSheet.create({
  learning: { alignItems: 'center', gap: Space.l, padding: Space.xl },
  hint: { ...Type.body, lineHeight: 20, textAlign: 'center' },
  picture: { width: 120, height: 120 },
  state: { ...Type.row, color: Colors.greenText },
})

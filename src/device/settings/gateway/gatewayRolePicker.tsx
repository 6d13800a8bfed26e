/*
 * Lets the user choose between two gateway roles in a panel that slides down at a given offset.
 * The parent opens it through `pickOpen` on the ref and supplies the current role. A choice goes
 * back as a command id through `switchGw`; sending it is left to the parent.
 */
import { useImperativeHandle, useRef, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  DirectionSlideModal,
  Radius,
  Row,
  RowCheck,
  RowText,
  Shadow,
  Space,
  useFrame,
  type ModalControl,
} from '@/ui'

export interface GatewayRolePickerControl {
  pickOpen(): void
}

interface GatewayRolePickerProps {
  ref?: Ref<GatewayRolePickerControl>
  /** Where it drops down. */
  offSetY: number
  isMainGw: boolean
  /** Told the command that makes the gateway what was chosen. */
  switchGw(cmdId: string): void
}

/**
 * Each role pairs its text with the command that selects it. `isMain` is compared with `isMainGw`
 * to mark the current role: when that is false, the entry with command '68' is checked.
 */
const roles = [
  { text: 'fog_host', cmdId: '67', isMain: true },
  { text: 'fog_child', cmdId: '68', isMain: false },
] as const

/** Drops down and asks whether a gateway leads the others or follows one. */
export function GatewayRolePicker({ ref, offSetY, isMainGw, switchGw }: GatewayRolePickerProps) {
  const menu = useRef<ModalControl>(null)
  const { width } = useFrame()
  useImperativeHandle(ref, () => ({ pickOpen: () => menu.current?.open() }))
  const close = () => menu.current?.close()

  return (
    <DirectionSlideModal
      ref={menu}
      cancelable
      backdropColor={Colors.clear}
      offsetY={offSetY}
      containerStyle={{ width, padding: Space.l }}
    >
      <View style={styles.card}>
        <Row onPress={close}>
          <RowText>{lan_str('house_fog_calculation')}</RowText>
        </Row>
        {roles.map(({ text, cmdId, isMain }) => (
          <Row
            key={cmdId}
            isOneOf
            isChosen={isMain === isMainGw}
            onPress={() => {
              // The mark doesn't move by itself: it follows `isMainGw`, so it changes once the
              // parent passes a new value.
              switchGw(cmdId)
              close()
            }}
          >
            <RowText>{lan_str(text)}</RowText>
            <RowCheck />
          </Row>
        ))}
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  card: {
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    overflow: 'hidden',
    ...Shadow.menu,
  },
})

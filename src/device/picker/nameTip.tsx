import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet } from 'react-native'

import {
  Colors,
  DirectionSlideModal,
  Radius,
  Shadow,
  Space,
  Text,
  Type,
  type ModalControl,
} from '@/ui'

/** Distance (points) from the top of the tip to the top of its row. */
const ABOVE = 45

export interface NameTipControl {
  /** `top` is the top edge of the row in window coordinates. */
  open(text: string, top: number): void
}

/** Tooltip with the full name of a device, which its row may truncate. */
export function NameTip({ ref }: { ref: Ref<NameTipControl> }) {
  const tip = useRef<ModalControl>(null)
  const [{ text, top }, tell] = useState({ text: '', top: 0 })
  useImperativeHandle(ref, () => ({
    open(name, lineTop) {
      tell({ text: name, top: Math.max(0, lineTop - ABOVE) })
      tip.current?.open()
    },
  }))

  return (
    <DirectionSlideModal
      ref={tip}
      offsetY={top}
      backdropColor={Colors.clear}
      cancelable
      containerStyle={styles.place}
    >
      <Text style={styles.tip}>{text}</Text>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  // Padding, as the shadow would be clipped otherwise.
  place: { paddingHorizontal: Space.xl, paddingBottom: Space.xl },
  tip: {
    ...Type.body,
    paddingHorizontal: Space.m,
    paddingVertical: Space.s,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
})

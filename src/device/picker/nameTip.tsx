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

/** How far the tip stands above its line. */
const ABOVE = 45

export interface NameTipControl {
  /** `top` is where the line begins in the window. */
  open(text: string, top: number): void
}

/** Says a name that is cut in its line. */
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
  // The room around is for the shadow.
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

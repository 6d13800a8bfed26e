import { type ReactNode, type Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import {
  Colors,
  DirectionSlideModal,
  Height,
  Radius,
  Shadow,
  Space,
  useFrame,
  type ModalControl,
} from '@/ui'

/** The half of one more tells that others follow. */
const SHOWN_ROWS = 3.5

interface DropDownProps {
  ref: Ref<ModalControl>
  /** Where it drops down, as touches count it. */
  offSetY: number
  /** Stays in sight above the rows. */
  header: ReactNode
  children: ReactNode
  onClosed?(): void
}

/** A short list that drops down under the line which it belongs to. */
export function DropDown({ ref, offSetY, header, children, onClosed }: DropDownProps) {
  const { width, height } = useFrame()
  const lowest = height - (SHOWN_ROWS + 1) * Height.row - Space.xl
  return (
    <DirectionSlideModal
      ref={ref}
      cancelable
      backdropColor={Colors.black30}
      offsetY={Math.max(0, Math.min(offSetY, lowest))}
      containerStyle={{ width, padding: Space.l, paddingTop: 0 }}
      onClosed={onClosed}
    >
      <View style={styles.box}>
        {header}
        <ScrollView bounces={false} style={styles.rows}>
          {children}
        </ScrollView>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  box: {
    ...Shadow.menu,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  rows: { maxHeight: SHOWN_ROWS * Height.row },
})

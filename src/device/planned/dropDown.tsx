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

/** The half row at the end shows that the list can be scrolled. */
const SHOWN_ROWS = 3.5

interface DropDownProps {
  ref: Ref<ModalControl>
  /** Top edge of the list in window coordinates. */
  offSetY: number
  /** Stays visible above the scrollable rows. */
  header: ReactNode
  children: ReactNode
  onClosed?(): void
}

/** Short list that drops down below the row that opened it. */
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

import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Button, EmptyState, ImageRegistry, Space, Text, Type } from '@/ui'

/** Steps through a list of infrared code sets, so that the user can try one after the other. */
export function useCandidates<Candidate>(all: Candidate[] = []) {
  const [index, setIndex] = useState(0)
  return {
    candidate: all[index],
    count: all.length,
    index,
    restart: () => setIndex(0),
    /** Goes to the next or previous code set; returns false at either end of the list. */
    step(by: 1 | -1) {
      const isThere = !!all[index + by]
      if (isThere) setIndex(index + by)
      return isThere
    },
  }
}

type StepperProps = Pick<ReturnType<typeof useCandidates>, 'count' | 'index'> & {
  /**
   * Label that replaces "Next". If it is set, the button stays enabled on the last code set, and
   * `onStep` decides what happens there.
   */
  next?: string
  onStep(by: 1 | -1): void
}

/** Buttons for the previous and the next code set, with the position ("2/5") between them. */
export const Stepper = ({ count, index, next, onStep }: StepperProps) => (
  <View style={styles.bar}>
    <Button
      outlined
      label={lan_str('device_yk_hite_pre')}
      disabled={index === 0}
      style={styles.button}
      onPress={() => onStep(-1)}
    />
    <Text style={styles.index}>{`${index + 1}/${count}`}</Text>
    <Button
      outlined
      label={next ?? lan_str('device_yk_hite_next')}
      disabled={!next && index + 1 >= count}
      style={styles.button}
      onPress={() => onStep(1)}
    />
  </View>
)

/** Empty state: there is no code set for this brand. */
export const NoMatch = () => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('infrared_no_match')}
  />
)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: Space.m },
  button: { flex: 1 },
  index: { ...Type.row, minWidth: 48, textAlign: 'center' },
})

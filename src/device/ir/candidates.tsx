import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Button, EmptyState, ImageRegistry, Space, Text, Type } from '@/ui'

/** Which of several code sets is being tried. */
export function useCandidates<Candidate>(all: Candidate[] = []) {
  const [place, setPlace] = useState(0)
  return {
    candidate: all[place],
    count: all.length,
    place,
    restart: () => setPlace(0),
    /** False when there is none that way. */
    step(by: 1 | -1) {
      const isThere = !!all[place + by]
      if (isThere) setPlace(place + by)
      return isThere
    },
  }
}

type StepperProps = Pick<ReturnType<typeof useCandidates>, 'count' | 'place'> & {
  /** Said instead of "Next" by a page that has other things to go on to. */
  next?: string
  onStep(by: 1 | -1): void
}

/** From one code set to the next and back. */
export const Stepper = ({ count, place, next, onStep }: StepperProps) => (
  <View style={styles.bar}>
    <Button
      outlined
      label={lan_str('device_yk_hite_pre')}
      disabled={place === 0}
      style={styles.button}
      onPress={() => onStep(-1)}
    />
    <Text style={styles.place}>{`${place + 1}/${count}`}</Text>
    <Button
      outlined
      label={next ?? lan_str('device_yk_hite_next')}
      disabled={!next && place + 1 >= count}
      style={styles.button}
      onPress={() => onStep(1)}
    />
  </View>
)

/** The brand has no code set at all. */
export const NoMatch = () => (
  <EmptyState
    picture={ImageRegistry.deviceIcon.icon_notDevice}
    text={lan_str('infrared_no_match')}
  />
)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: Space.m },
  button: { flex: 1 },
  place: { ...Type.row, minWidth: 48, textAlign: 'center' },
})

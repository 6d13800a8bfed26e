import { type Ref } from 'react'
import { type Text } from 'react-native'

/** Phones make a text smaller by themselves when it is asked to fit. */
export const useShrinking = (): Ref<Text> => null

import { Platform, type NativeScrollEvent, type ScrollView } from 'react-native'

import { isRTL } from '@/i18n'

/** Android counts from the left, also where lines begin at the right; browsers go below zero there. */
const countsFromLeft = isRTL && Platform.OS === 'android'
const forward = isRTL && Platform.OS === 'web' ? -1 : 1

/** How far a row has been scrolled from where reading begins. */
export const scrolledFromStart = (event: NativeScrollEvent) =>
  countsFromLeft
    ? event.contentSize.width - event.layoutMeasurement.width - event.contentOffset.x
    : event.contentOffset.x * forward

/** Scrolls a row; `longest` is how far it can go. */
export const scrollFromStart = (row: ScrollView | null, x: number, longest: number) =>
  row?.scrollTo({ x: countsFromLeft ? longest - x : Math.min(x, longest) * forward })

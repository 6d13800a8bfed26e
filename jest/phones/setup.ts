import { randomUUID } from 'node:crypto'

import { AppState } from 'react-native'

import { connect } from './network'

// Keep only those parts of `Intl` that Hermes has. On Android its `Collator` can sort Chinese, but
// reports that it can't.
const inHermes = ['Collator', 'DateTimeFormat', 'NumberFormat', 'getCanonicalLocales']
for (const name of Object.getOwnPropertyNames(Intl)) {
  if (!inHermes.includes(name)) Reflect.deleteProperty(Intl, name)
}
const { supportedLocalesOf } = Intl.Collator
Intl.Collator.supportedLocalesOf = (tags?: Intl.LocalesArgument) =>
  supportedLocalesOf(tags).filter((tag) => tag !== 'zh-CN')

connect()
Object.assign(Reflect.get(globalThis, 'expo'), { uuidv4: randomUUID })

Object.assign(AppState, { currentState: 'active' })

// Use the real `ScrollView`, which decides the props of the native views.
jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView')

// Replaces Reanimated's mock, which loses shared values with each render.
jest.mock('react-native-reanimated', () => {
  const { useRef, useState } = require('react')
  const mock = require('react-native-reanimated/mock')
  const useSharedValue = (first: unknown) => useState(mock.useSharedValue(first))[0]
  return {
    ...mock,
    useSharedValue,
    useScrollOffset: () => useSharedValue(0),
    useAnimatedRef: () => useRef(null),
    useFrameCallback: () => useState({ setActive() {} })[0],
    useReducedMotion: () => true,
  }
})

jest.mock('expo-application', () => ({
  getAndroidId: () => 'a1b2c3d4e5f60718',
  getIosIdForVendorAsync: async () => 'A1B2C3D4-E5F6-4718-9A0B-C1D2E3F40516',
}))
jest.mock('expo-localization', () => ({
  getLocales: () => [{ languageTag: 'en-US', textDirection: 'ltr' }],
  getCalendars: () => [{ timeZone: 'Europe/Berlin' }],
}))

// Native modules that can't be loaded without a phone; the tests don't call them.
jest.mock('expo-audio', () => ({}))
jest.mock('expo-media-library', () => ({}))
jest.mock('react-native-webview', () => ({}))

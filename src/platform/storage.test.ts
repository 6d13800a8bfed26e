/*
 * Checks that long values survive being split into parts, and that an empty batch never reaches
 * `multiSet`.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import { Platform } from 'react-native'

import { type storage as Storage } from './storage'

test('on Android a long value is stored in parts and restored completely, also after a longer one', async () => {
  // Must precede the `require`: the module computes its part length once, when it loads.
  jest.replaceProperty(Platform, 'OS', 'android')
  const storage: typeof Storage = require('./storage').storage
  // The emoji is a surrogate pair that begins at the last character of the first part (400,000
  // characters).
  const long = `${'a'.repeat(399_999)}🏠${'b'.repeat(399_999)}`
  // These take 4, 2, 2 and 1 parts: 400,000 characters exactly fill one part, so an empty second
  // one ends the reading.
  for (const value of [`${long}${long}`, long, 'a'.repeat(400_000), 'b']) {
    await storage.set('root', value)
    expect((await storage.get('root')) === value).toBe(true)
    expect((await AsyncStorage.getItem('root'))!.length).toBeLessThan(400_002)
  }
  await storage.remove('root')
  expect(await storage.get('root')).toBeNull()
})

test('never calls `multiSet` with an empty list, which would throw', async () => {
  const storage: typeof Storage = require('./storage').storage
  await storage.setMany({})
  expect(AsyncStorage.multiSet).not.toHaveBeenCalledWith([])
})

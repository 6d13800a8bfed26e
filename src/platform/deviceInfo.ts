import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'

import { randomBits } from './random'
import { storage } from './storage'

async function browserId() {
  const kept = await storage.get('browser_id')
  if (kept) return kept
  // Browsers make ids of their own at safe addresses only.
  const parts = Array.from({ length: 4 }, () => randomBits().toString(16).padStart(8, '0'))
  const made = parts.join('')
  await storage.set('browser_id', made)
  return made
}

let pending: Promise<string> | undefined

async function uniqueId(): Promise<string> {
  if (Platform.OS === 'android') return Application.getAndroidId()
  if (Platform.OS === 'ios') return (await Application.getIosIdForVendorAsync()) ?? ''
  // Asked twice at once, a new browser would make two.
  return (pending ??= browserId().finally(() => (pending = undefined)))
}

/** Asked for it, many Android phones name their build, and tablets say "iPadOS". */
const systemNames: Partial<Record<string, string>> = { android: 'Android', ios: 'iOS' }

/** What the cloud wants to know of the phone that signs in. */
export const deviceInfo = {
  uniqueId,
  /** Apps may no longer read a phone's serial number; its unique id stands in for it. */
  serialNumber: uniqueId,
  systemName: systemNames[Platform.OS] ?? Device.osName ?? Platform.OS,
  systemVersion: Device.osVersion ?? '',
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '1.0.0',
}

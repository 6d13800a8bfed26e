import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'

import { randomBits } from './random'
import { storage } from './storage'

async function browserId() {
  const kept = await storage.get('browser_id')
  if (kept) return kept
  // `crypto.randomUUID` is only available on pages with HTTPS.
  const parts = Array.from({ length: 4 }, () => randomBits().toString(16).padStart(8, '0'))
  const made = parts.join('')
  await storage.set('browser_id', made)
  return made
}

let pending: Promise<string> | undefined

async function uniqueId(): Promise<string> {
  if (Platform.OS === 'android') return Application.getAndroidId()
  if (Platform.OS === 'ios') return (await Application.getIosIdForVendorAsync()) ?? ''
  // Race: two calls at once would create two ids in a new browser.
  return (pending ??= browserId().finally(() => (pending = undefined)))
}

/**
 * Names of the phones' operating systems. `Device.osName` isn't used on phones, as it is a build
 * name on many Android phones and "iPadOS" on tablets.
 */
const systemNames: Partial<Record<string, string>> = { android: 'Android', ios: 'iOS' }

/** Data about the phone that the cloud requires at sign-in. */
export const deviceInfo = {
  uniqueId,
  /** Apps may no longer read a phone's serial number, so the unique id replaces it. */
  serialNumber: uniqueId,
  systemName: systemNames[Platform.OS] ?? Device.osName ?? Platform.OS,
  systemVersion: Device.osVersion ?? '',
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '1.0.0',
}

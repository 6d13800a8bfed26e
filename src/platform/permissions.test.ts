import { execFileSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

import { dependencies } from '../../package.json'

/**
 * iOS API → entries of the app's configuration that it requires, such as usage descriptions. The
 * App Store rejects builds that link one of these APIs without its entries, even if the API is
 * never called.
 */
const required: [api: RegExp, ...keys: string[]][] = [
  [/\bLAContext\b/, 'NSFaceIDUsageDescription'],
  [/\bAVCaptureDevice\b/, 'NSCameraUsageDescription'],
  [/\bAVAudioRecorder\b/, 'NSMicrophoneUsageDescription'],
  [/\bPHPhotoLibrary\b/, 'NSPhotoLibraryUsageDescription', 'NSPhotoLibraryAddUsageDescription'],
  [/\bCMMotionActivityManager\b/, 'NSMotionUsageDescription'],
  [
    /\bCLLocationManager\b/,
    'NSLocationWhenInUseUsageDescription',
    'NSLocationAlwaysAndWhenInUseUsageDescription',
  ],
  [/\bCNCopyCurrentNetworkInfo\b/, 'com.apple.developer.networking.wifi-info'],
]

/** The iOS sources of all native modules. */
function nativeSources() {
  const folders = Object.keys(dependencies)
    .flatMap((name) => ['ios', 'apple'].map((folder) => join('node_modules', name, folder)))
    .filter(existsSync)
  return folders
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
    )
    .filter((file) => /\.(swift|mm?)$/.test(file))
    .map((file) => readFileSync(file, 'utf8'))
}

test('an iPhone build declares what its native modules need, and nothing else', () => {
  const config = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    encoding: 'utf8',
  })
  const { infoPlist, entitlements } = JSON.parse(config).ios
  const declared = Object.entries({ ...infoPlist, ...entitlements })
    .filter(([key, value]) => value && /UsageDescription$|^com\.apple\./.test(key))
    .map(([key]) => key)

  const sources = nativeSources()
  const needed = required
    .filter(([api]) => sources.some((source) => api.test(source)))
    .flatMap(([, ...keys]) => keys)
  // `NSLocalNetworkUsageDescription` is needed by the app's own code, which connects to gateways in
  // the local network.
  expect(declared.sort()).toEqual([...needed, 'NSLocalNetworkUsageDescription'].sort())
})

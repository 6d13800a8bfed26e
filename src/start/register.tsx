import { registerRootComponent } from 'expo'
import { useEffect, useState, type ComponentType } from 'react'
import { AppRegistry, StatusBar } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'

import { awaitSleep } from '@/app/utils/async'
import { loadTexts } from '@/i18n'
import '@/platform/browserLook'
import { GestureRoot } from '@/platform/gestureRoot'
import { log } from '@/platform/log'
import { loadSharedCode } from '@/platform/sharedCode'
import { Frame } from '@/ui/frame'

import { Splash } from './splash'

/** Maximal time (ms) that the app waits for the splash to be drawn. */
const SPLASH_TIMEOUT = 300

let tellSeen: () => void
const seen = new Promise<void>((resolve) => (tellSeen = resolve))

/**
 * Loads the texts first, as many modules read them while they are being imported. If the texts
 * can't be loaded, the app is in English. Loads the app's code only after the splash screen is
 * drawn, as nothing can be drawn while the code is loading.
 */
async function loadApp(): Promise<ComponentType> {
  loadSharedCode().catch((error) => log.info(`to be loaded again: ${error}`))
  await Promise.all([
    loadTexts().catch((error) => log.error(`language: ${error}`)),
    Promise.race([seen, awaitSleep(SPLASH_TIMEOUT)]),
  ])
  const { App, restored } = require('./app')
  await restored
  return App
}

/** Fallback for browsers, which measure their safe area only after the first render. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
}

/** Root component of all screens. Shows the splash while the app is loaded. */
function Root() {
  const [App, setApp] = useState<ComponentType>()
  useEffect(() => void loadApp().then((component) => setApp(() => component)), [])
  return (
    <GestureRoot style={{ flex: 1 }}>
      <SafeAreaProvider initialMetrics={metrics}>
        {/* Dark text in the status bar: the app is always light, even in the phone's dark mode. */}
        <StatusBar barStyle="dark-content" />
        <Frame>{App ? <App /> : <Splash onSeen={tellSeen} />}</Frame>
      </SafeAreaProvider>
    </GestureRoot>
  )
}

/**
 * Registers the root component under two names: the vendor's native shell uses its own name, all
 * other builds and browsers the default one. Phones look up the name as soon as the bundle has run,
 * so this function must not wait for anything.
 */
export function registerApp() {
  AppRegistry.registerComponent('TovikAPP', () => Root)
  registerRootComponent(Root)
}

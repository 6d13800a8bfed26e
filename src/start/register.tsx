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

/** The longest that the app waits for its splash. */
const SPLASH_TIMEOUT = 300

let tellSeen: () => void
const seen = new Promise<void>((resolve) => (tellSeen = resolve))

/**
 * Much of the app looks texts up while it is being loaded, so they come first. If the table of the
 * phone's language can't be had, the app speaks English. Nothing can be drawn while the app itself is
 * loaded, so the splash comes before it.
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

/** A browser measures its margins, if it has any, after the first picture. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
}

/** The frame in which every screen lives. It shows the splash while the app is loaded. */
function Root() {
  const [App, setApp] = useState<ComponentType>()
  useEffect(() => void loadApp().then((component) => setApp(() => component)), [])
  return (
    <GestureRoot style={{ flex: 1 }}>
      <SafeAreaProvider initialMetrics={metrics}>
        {/* The app is light, whatever the phone's own colours are. */}
        <StatusBar barStyle="dark-content" />
        <Frame>{App ? <App /> : <Splash onSeen={tellSeen} />}</Frame>
      </SafeAreaProvider>
    </GestureRoot>
  )
}

/**
 * The maker's native shell asks for the app by its name, Expo's and the browser for the root. Phones
 * ask as soon as the bundle has run, so nothing may wait before this.
 */
export function registerApp() {
  AppRegistry.registerComponent('TovikAPP', () => Root)
  registerRootComponent(Root)
}

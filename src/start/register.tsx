import { registerRootComponent } from 'expo'
import { useEffect, useState, type ComponentType } from 'react'
import { AppRegistry } from 'react-native'

import { loadTexts } from '@/i18n'
import { GestureRoot } from '@/platform/gestureRoot'
import { log } from '@/platform/log'

/**
 * Much of the app looks texts up while it is being loaded, so they come first. If the table of the
 * phone's language can't be had, the app speaks English.
 */
async function loadApp(): Promise<ComponentType> {
  await loadTexts().catch((error) => log.error(`language: ${error}`))
  return require('./app').App
}

function Root() {
  const [App, setApp] = useState<ComponentType>()
  useEffect(() => void loadApp().then((component) => setApp(() => component)), [])
  return <GestureRoot style={{ flex: 1 }}>{App && <App />}</GestureRoot>
}

/**
 * The maker's native shell asks for the app by its name, Expo's and the browser for the root. Phones
 * ask as soon as the bundle has run, so nothing may wait before this.
 */
export function registerApp() {
  AppRegistry.registerComponent('TovikAPP', () => Root)
  registerRootComponent(Root)
}

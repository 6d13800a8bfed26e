import { NavigationService } from '@/app/navigation'
import { routes } from '@/app/navigation/routeNames'

import { type Bridge } from '../devices/lightBridge/bridges'

/** Secrets needed to add a device: the password of the device and the password of the Wi-Fi. */
interface Secrets {
  devicePwd?: string
  wifiPwd?: string
  /** Light bridges that the gateway has found, each with its secret `authKey`. */
  bridges?: Bridge[]
}

let held: Secrets = {}
let isWatching = false

const steps = new Set<string>(routes.letIn)

interface Open {
  routes: { name: string; state?: unknown }[]
}
const isOpen = ({ routes: open }: Open): boolean =>
  open.some(({ name, state }) => steps.has(name) || (!!state && isOpen(state as Open)))

/**
 * Passwords in memory for the pages that add a device. They are kept out of the navigation state,
 * which may be persisted or logged, and are cleared when the last of these pages closes.
 */
export const heldSecrets = {
  get: (): Secrets => held,

  /**
   * Call right before the next page opens: the secrets are cleared as soon as none of the pages
   * that need them is open.
   */
  add(secrets: Secrets) {
    held = { ...held, ...secrets }
    const navigator = NavigationService.getTopLevelNavigator()
    if (isWatching || !navigator) return
    isWatching = true
    const stop = navigator.addListener('state', () => {
      if (isOpen(navigator.getRootState() as Open)) return
      held = {}
      isWatching = false
      stop()
    })
  },
}

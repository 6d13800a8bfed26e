import { NavigationService } from '@/app/navigation'
import { routes } from '@/app/navigation/routeNames'

import { type Bridge } from '../devices/lightBridge/bridges'

/** What lets a new device in: its own password, and that of the network that it is to join. */
interface Secrets {
  devicePwd?: string
  wifiPwd?: string
  /** Those that the gateway has found, each with its key. */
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
 * Pages that bring a device into the house find its passwords here, so that the navigator, whose state may be
 * kept or logged, never has them. They are gone with the last of these pages, however it is left.
 */
export const heldSecrets = {
  get: (): Secrets => held,

  /** Call right before the next page opens. */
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

import { withTimeout } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

const MAX_LOADING_TIME = 15_000

/**
 * Shows the loading box while a lock stores a passcode. With a slow lock the box closes before the
 * end, so that the user can leave the page; `onSlow` is called then.
 */
export async function whileLockStores<Result>(work: () => Promise<Result>, onSlow = () => {}) {
  const result = work()
  await UI.Loading.during(
    () => withTimeout(MAX_LOADING_TIME, result).catch(onSlow),
    lan_str('device_lock_set_ing'),
  )
  return result
}

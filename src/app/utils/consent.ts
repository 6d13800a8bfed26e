import { storage } from '@/platform/storage'

const CONSENT = 'first_use_agree_disclaimer'

/**
 * Whether the user has accepted the privacy terms on this phone. Before that, the app neither
 * watches the network nor connects to a gateway.
 */
export async function hasConsent(): Promise<boolean> {
  try {
    return (await storage.get(CONSENT)) === 'true'
  } catch {
    return false
  }
}

export const giveConsent = () => storage.set(CONSENT, 'true')

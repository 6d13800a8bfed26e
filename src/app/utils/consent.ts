import { storage } from '@/platform/storage'

const CONSENT = 'first_use_agree_disclaimer'

/** The user has agreed to the statements on this phone; no network watching or gateway link before. */
export async function hasConsent(): Promise<boolean> {
  try {
    return (await storage.get(CONSENT)) === 'true'
  } catch {
    return false
  }
}

export const giveConsent = () => storage.set(CONSENT, 'true')

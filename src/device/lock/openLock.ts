import { sevKey, type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { biometryType, authenticate, type BiometryType } from '@/platform/biometrics'
import { log } from '@/platform/log'
import { UI } from '@/ui'

import { askLock, provePasscode, type Lock, type LockAnswer, type LockRequest } from './askLock'
import { savedPasscodes, type PasscodePurpose } from './savedPasscodes'
import { askForBiometrics, askManagerPasscode, askPasscode } from './sheets'

const answerTexts: Record<LockAnswer, TextKey> = {
  right: 'smart_unlock_success',
  wrong: 'smartlock_password_wrong',
  remoteOff: 'device_lock_open_control',
  refused: 'smart_unlock_failure_2',
  silent: 'device_link_outtime',
}

async function open(lock: Lock, request: LockRequest, passcode?: string) {
  const answer = await askLock(lock, request, passcode)
  UI.Toast(lan_str(answerTexts[answer]), 3000)
  return answer
}

export const supportsRemoteOpening = ({ cmds }: SvcRecord) => !!cmds?.includes('17')

const beingOpened = new Set<string>()

/**
 * Ignores further taps while a lock is being opened, on whichever screen they happen, so that each
 * lock gets only one request at a time.
 */
async function oncePerLock(lock: Lock, work: () => Promise<unknown>) {
  const key = sevKey(lock.devId, lock.ep)
  if (beingOpened.has(key)) return
  beingOpened.add(key)
  await work().finally(() => beingOpened.delete(key))
}

/**
 * Opens a lock that needs no passcode. `onSent` is called when the command goes out; the promise
 * settles when the lock has answered.
 */
export const openRemotely = (lock: Lock, onSent?: () => void) =>
  oncePerLock(lock, () => {
    onSent?.()
    return open(lock, 'unlockRemotely')
  })

const prompts = {
  unlock: () => ({
    title: lan_str('smart_fingerprint_unlock'),
    otherwise: lan_str('smartlock_password_open'),
  }),
  checkManager: (type: BiometryType) => ({
    title: lan_str(
      type === 'TouchID' ? 'door_lock_touchid_verification' : 'door_lock_faceid_verification',
    ),
    otherwise: lan_str('door_lock_administrator_password_2'),
  }),
}

/**
 * Where the passcode comes from. `kept`: saved on this phone, and released by biometrics.
 * `'typed'`: entered by the user, as biometrics are off, missing or failed. `offer`: no passcode is
 * saved yet, so offer to set up biometrics.
 */
type PasscodeSource = { kept: string } | { offer: BiometryType } | 'typed'

async function findPasscodeSource(lock: Lock, use: PasscodePurpose): Promise<PasscodeSource> {
  const type = await biometryType().catch(() => undefined)
  if (!type) return 'typed'
  const entry = await savedPasscodes.get(lock, use).catch(() => undefined)
  if (entry && !entry.isOn) return 'typed'
  if (!entry?.passcode) return { offer: type }
  const check = { ...prompts[use](type), hint: lan_str('smartlock_touchid_hint') }
  return (await authenticate(check).catch(() => false)) ? { kept: entry.passcode } : 'typed'
}

/**
 * Saves a passcode that the lock has just accepted. If saving fails, the user has to enter it again
 * next time.
 */
async function savePasscode(lock: Lock, use: PasscodePurpose, passcode: string) {
  try {
    await savedPasscodes.set(lock, use, { isOn: true, passcode })
    if (use === 'unlock') UI.Toast(lan_str('smartlock_set_success'), 3000, false, 'bottom')
  } catch (error) {
    log.warn(`a passcode could not be kept: ${error}`)
    UI.Toast(lan_str('smart_set_failure'), 3000)
  }
}

/**
 * Deletes a saved passcode that the lock has rejected, because the passcode was changed at the
 * lock. Sending the old passcode again and again would block the lock.
 */
const deletePasscode = (lock: Lock, use: PasscodePurpose) =>
  savedPasscodes
    .set(lock, use, { isOn: true })
    .catch((error) => log.warn(`a passcode could not be forgotten: ${error}`))

/** Offers to open the lock by fingerprint or face recognition instead of typing the passcode. */
export async function setUpBiometrics(lock: Lock, type: BiometryType) {
  const proved = await askForBiometrics(lock, 'unlock', type)
  if (proved) await savePasscode(lock, 'unlock', proved)
}

/**
 * Opens a lock with its passcode. `onSent` is called when the command goes out; the promise settles
 * when the lock has answered.
 */
export const openByPasscode = (lock: Lock, onSent?: () => void) =>
  oncePerLock(lock, () => findAndSendPasscode(lock, onSent))

async function findAndSendPasscode(lock: Lock, onSent?: () => void) {
  const source = await findPasscodeSource(lock, 'unlock')
  if (typeof source === 'object' && 'offer' in source) return setUpBiometrics(lock, source.offer)
  const passcode = source === 'typed' ? await askPasscode() : source.kept
  if (passcode === undefined) return
  onSent?.()
  const answer = await open(lock, 'unlock', passcode)
  if (answer === 'wrong' && source !== 'typed') await deletePasscode(lock, 'unlock')
}

/**
 * Whether the user may manage the lock's users. The lock checks the manager's passcode every time;
 * the result isn't cached.
 */
export async function checkManager(lock: Lock): Promise<boolean> {
  const source = await findPasscodeSource(lock, 'checkManager')
  if (source === 'typed') return !!(await askManagerPasscode(lock))
  if ('offer' in source) {
    const proved = await askForBiometrics(lock, 'checkManager', source.offer)
    if (proved) await savePasscode(lock, 'checkManager', proved)
    return !!proved
  }
  const proof = provePasscode(lock, source.kept, 'checkManager')
  const answer = await UI.Loading.during(() => proof)
  if (answer === 'right') return true
  if (answer === 'wrong') await deletePasscode(lock, 'checkManager')
  return !!(await askManagerPasscode(lock))
}

import { tryRequest, HttpClient } from '@/app/cloud'
import { hasConsent } from '@/app/utils/consent'
import { network } from '@/platform/network'

import { isMobilePhone } from './validators'

const COUNTRY = { phoneCountryCode: '86' }

// Request fields that identify an account. Keep the order of the fields: the request's signature
// depends on it.

export const phoneFields = (phone: string) => ({ phone, ...COUNTRY })
export const emailFields = (email: string) => ({ email, ...COUNTRY })

export const fieldsForAccount = (account: string) =>
  isMobilePhone(account) ? phoneFields(account) : { ...COUNTRY, email: account }

export const passwordFields = (account: string, password: string) =>
  isMobilePhone(account)
    ? { ...phoneFields(account), password }
    : { ...COUNTRY, password, email: account }

/** A password reset sends both phone and e-mail, one of them empty. */
export const passwordResetFields = (account: string) =>
  isMobilePhone(account)
    ? { ...phoneFields(account), email: '' }
    : { ...phoneFields(''), email: account }

// Request fields to change the password of a signed-in user. Here, any account with an "@" is
// treated as an e-mail address, and any other account as a phone number.

const isAddress = (account: string) => account.includes('@')

export const signedInFields = (account: string) =>
  isAddress(account) ? emailFields(account) : phoneFields(account)

export const signedInValidationFields = (account: string) =>
  isAddress(account) ? { email: account } : phoneFields(account)

export const newPasswordFields = (account: string) => ({
  phone: isAddress(account) ? '' : account,
  email: isAddress(account) ? account : '',
  ...COUNTRY,
})

/** Sends a request to the cloud; `undefined` when offline or after a timeout. */
export const tryPost = (path: string, body: object) => tryRequest(HttpClient.post(path, body))

export const isOffline = async () => (await hasConsent()) && (await network.state()).type === 'none'

import { tryRequest, HttpClient } from '@/app/cloud'
import { hasConsent } from '@/app/utils/consent'
import { network } from '@/platform/network'

import { isMobilePhone } from './validators'

const COUNTRY = { phoneCountryCode: '86' }

// How requests name an account. The order of the fields enters the signature, so they keep it.

export const phoneFields = (phone: string) => ({ phone, ...COUNTRY })
export const emailFields = (email: string) => ({ email, ...COUNTRY })

export const fieldsForAccount = (account: string) =>
  isMobilePhone(account) ? phoneFields(account) : { ...COUNTRY, email: account }

/** A password reset names both, one of them empty. */
export const passwordResetFields = (account: string) =>
  isMobilePhone(account)
    ? { ...phoneFields(account), email: '' }
    : { ...phoneFields(''), email: account }

// Somebody who is signed in changes his password: what holds an "@" is an address there.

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

/** Asks the cloud; there is no reply when it can't be reached or takes too long. */
export const tryPost = (path: string, body: object) => tryRequest(HttpClient.post(path, body))

export const isOffline = async () => (await hasConsent()) && (await network.state()).type === 'none'

import { answered, HttpClient } from '@/app/cloud'
import { hasConsent } from '@/app/utils/consent'
import { network } from '@/platform/network'

import { isMobilePhone } from './validators'

const COUNTRY = { phoneCountryCode: '86' }

// How requests name an account. The order of the fields enters the signature, so they keep it.

export const phoneField = (phone: string) => ({ phone, ...COUNTRY })
export const emailField = (email: string) => ({ email, ...COUNTRY })

export const accountField = (account: string) =>
  isMobilePhone(account) ? phoneField(account) : { ...COUNTRY, email: account }

/** A password reset names both, one of them empty. */
export const resetField = (account: string) =>
  isMobilePhone(account)
    ? { ...phoneField(account), email: '' }
    : { ...phoneField(''), email: account }

// Somebody who is signed in changes his password: what holds an "@" is an address there.

const isAddress = (account: string) => account.includes('@')

export const ownField = (account: string) =>
  isAddress(account) ? emailField(account) : phoneField(account)

export const ownCodeField = (account: string) =>
  isAddress(account) ? { email: account } : phoneField(account)

export const newPasswordField = (account: string) => ({
  phone: isAddress(account) ? '' : account,
  email: isAddress(account) ? account : '',
  ...COUNTRY,
})

/** Asks the cloud; there is no reply when it can't be reached or takes too long. */
export const ask = (path: string, body: object) => answered(HttpClient.post(path, body))

export const isOffline = async () => (await hasConsent()) && (await network.state()).type === 'none'

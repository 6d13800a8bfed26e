import { isMobilePhone } from './validators'

const COUNTRY = { phoneCountryCode: '86' }

/** How requests name an account. The order of the fields enters the signature, so they keep it. */
export const accountField = <More extends object>(account: string, more: More) =>
  isMobilePhone(account)
    ? { phone: account, ...COUNTRY, ...more }
    : { ...COUNTRY, email: account, ...more }

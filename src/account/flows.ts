import { type RouteName } from '@/app/navigation'
import { type TextKey } from '@/i18n'

import {
  fieldsForAccount,
  emailFields,
  newPasswordFields,
  signedInValidationFields,
  signedInFields,
  phoneFields,
  passwordResetFields,
} from './requests'
import { isEmail, isMobilePhone } from './validators'

/** The last step of a flow: a password for the account. */
interface PasswordStep {
  route: RouteName
  title: TextKey
  /** Takes the accepted code together with the password. */
  path: string
  /** The account is new: it is signed in to at once, and what was typed can be shown. */
  isRegistration?: boolean
  /** How long refusals are shown. */
  toastTime: number
  signInToastTime?: number
  /** How this request names the account, where it differs from the others. */
  accountFields?(account: string): object
}

/** One way to get somewhere with a code that the cloud sends; the screens differ only in this. */
interface CodeFlow {
  requestRoute: RouteName
  entryRoute: RouteName
  /** In the page's header; the title stands on the page. */
  header?: TextKey
  title: TextKey
  placeholder: TextKey
  /** Whether a code can be asked for; the button waits for it. */
  isComplete(account: string): boolean
  needsAgreement?: boolean
  /** A line under the account says what is wrong. */
  hasPrompt?: boolean
  /** Sends a code; with "/validate" behind it, tests one. */
  path: string
  /** How the requests name the account. */
  accountFields(account: string): object
  /** The same when a code is tested, where that differs. */
  validationFields?(account: string): object
  /** For somebody who is signed in: the phone is known to the cloud, and every refusal stays on the page. */
  isSignedIn?: boolean
  /** Offers to sign in where the account is there already. */
  existing?: { title: TextKey; bodyText: TextKey }
  /** Said of every code that isn't accepted; without it the cloud's reason is told. */
  codeError?: TextKey
  /** The reply to a resend after which the typed digits go. */
  resendEmpties?: 'success' | 'any reply'
  /** Without this step a good code signs in. */
  password?: PasswordStep
}

const user = '/sso/iot/v7/user'

const registration = {
  title: 'welcome_page_registered',
  needsAgreement: true,
  hasPrompt: true,
  path: `${user}/register/authcode`,
  resendEmpties: 'success',
} as const

const newPassword = {
  title: 'registered_set_password',
  path: `${user}/register/phone_email`,
  isRegistration: true,
} as const

export const flows: CodeFlow[] = [
  {
    ...registration,
    requestRoute: 'PhoneRegisterGetCode',
    entryRoute: 'PhoneRegisterVerifyCode',
    placeholder: 'registered_phone_number',
    isComplete: isMobilePhone,
    accountFields: phoneFields,
    existing: { title: 'registered_existed', bodyText: 'registered_existed_phone_number' },
    password: {
      ...newPassword,
      route: 'PhoneRegisterSetPass',
      toastTime: 1000,
      signInToastTime: 2000,
    },
  },
  {
    ...registration,
    requestRoute: 'EmailRegisterGetCode',
    entryRoute: 'EmailRegisterVerifyCode',
    placeholder: 'registered_enter_email',
    isComplete: isEmail,
    accountFields: emailFields,
    existing: { title: 'registered_email_existed_1', bodyText: 'registered_email_existed' },
    password: {
      ...newPassword,
      route: 'EmailRegisterSetPass',
      toastTime: 2000,
      signInToastTime: 1000,
    },
  },
  {
    requestRoute: 'PhoneLoginGetCode',
    entryRoute: 'PhoneLoginVerifyCode',
    title: 'log_in_verification_code',
    placeholder: 'log_in_phone_number_email',
    isComplete: (account) => isMobilePhone(account) || isEmail(account),
    hasPrompt: true,
    path: `${user}/login/authcode`,
    accountFields: fieldsForAccount,
    resendEmpties: 'any reply',
  },
  {
    requestRoute: 'ForgotPassGetCode',
    entryRoute: 'ForgotPassVerifyCode',
    title: 'log_in_retrieve_password',
    placeholder: 'log_in_phone_number_email',
    isComplete: (account) => account.length >= 6,
    path: `${user}/password/update/authcode`,
    accountFields: passwordResetFields,
    codeError: 'registered_Verification_code_error',
    password: {
      route: 'ForgotPassSetPass',
      title: 'log_in_reset_password',
      path: `${user}/password/update/authcode/validate`,
      toastTime: 2000,
    },
  },
  {
    requestRoute: 'Mine_ChangePassword',
    entryRoute: 'Mine_ChangePwdVerifyCode',
    header: 'set_change_password',
    title: 'set_authentication',
    placeholder: 'log_in_phone_number_email',
    isComplete: (account) => isMobilePhone(account) || isEmail(account),
    isSignedIn: true,
    path: `${user}/password/update/authcode`,
    accountFields: signedInFields,
    validationFields: signedInValidationFields,
    password: {
      route: 'Mine_ChangePwdSetPwd',
      title: 'log_in_reset_password',
      path: `${user}/password/update/authcode/validate`,
      accountFields: newPasswordFields,
      toastTime: 1000,
    },
  },
]

/** The flow that a screen is a step of. */
export function flowOf(route: string): CodeFlow {
  const flow = flows.find(({ requestRoute, entryRoute, password }) =>
    [requestRoute, entryRoute, password?.route].some((name) => name === route),
  )
  if (!flow) throw new Error(`${route} is no step with a code`)
  return flow
}

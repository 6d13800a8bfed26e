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

/** Last step of a registration or a password change: the user sets a new password. */
interface PasswordStep {
  route: RouteName
  title: TextKey
  /** API path to which the accepted code and the new password are sent. */
  path: string
  /**
   * Whether this step creates a new account and then signs in to it. If so, the user can reveal the
   * typed password.
   */
  isRegistration?: boolean
  /** Duration of error toasts in ms. */
  toastTime: number
  signInToastTime?: number
  /**
   * Request fields that identify the account when the password is saved. Default: `accountFields`
   * of the `CodeFlow`.
   */
  accountFields?(account: string): object
}

/**
 * Flow that uses a verification code: to register, to sign in or to change the password. All flows
 * share the same screens.
 */
interface CodeFlow {
  requestRoute: RouteName
  entryRoute: RouteName
  /** Title in the navigation header; `title` is shown on the page itself. */
  header?: TextKey
  title: TextKey
  placeholder: TextKey
  /**
   * Whether the typed phone number or e-mail address looks complete. Until then, the button to
   * request a code is disabled.
   */
  isComplete(account: string): boolean
  needsAgreement?: boolean
  /** Whether an error is shown below the field if the account doesn't exist or the phone is offline. */
  hasPrompt?: boolean
  /** API path that sends a verification code. With "/validate" appended, the path checks a code. */
  path: string
  /** Request fields that identify the account (phone or e-mail). */
  accountFields(account: string): object
  /** Request fields that identify the account when a code is checked; default: `accountFields`. */
  validationFields?(account: string): object
  /**
   * Whether this flow is for signed-in users. Their app is already registered with the cloud, so
   * `registerTerminal` isn't called. If the cloud rejects the request for a code, the error is
   * always shown below the field.
   */
  isSignedIn?: boolean
  /** Dialog that offers to sign in if the account already exists. */
  existing?: { title: TextKey; bodyText: TextKey }
  /**
   * Error text that is shown whenever a verification code is rejected. Default: a text that depends
   * on the cloud's error code.
   */
  codeError?: TextKey
  /**
   * When the user requests another code: whether the typed digits are cleared only on success, on
   * any reply, or never (`undefined`).
   */
  resendEmpties?: 'success' | 'any reply'
  /** `undefined` if no password has to be set: an accepted code then signs the user in. */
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

/** Finds the flow to which a screen belongs, by the screen's route name. */
export function flowOf(route: string): CodeFlow {
  const flow = flows.find(({ requestRoute, entryRoute, password }) =>
    [requestRoute, entryRoute, password?.route].some((name) => name === route),
  )
  if (!flow) throw new Error(`${route} is no step with a code`)
  return flow
}

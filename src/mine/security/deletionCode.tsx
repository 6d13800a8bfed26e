import { useLayoutEffect } from 'react'

import { CodePage } from '@/account'
import { parserErrorCode, withErrorToast } from '@/app/cloud'
import { type ScreenProps } from '@/app/navigation'
import { endSessionIfInvalid } from '@/app/sign-in/signOut'
import { lan_str } from '@/i18n'

import { deleteAccount, requestDeletionCode } from './requests'

/** Screen for the verification code that confirms the deletion of the account. */
export function DeletionCodeView({ navigation }: ScreenProps<'Mine_UnRegisterVerify'>) {
  useLayoutEffect(
    () => navigation.setOptions({ title: lan_str('account_logout_account_logout') }),
    [navigation],
  )

  async function check(code: string) {
    const reply = await deleteAccount(code)
    if (!reply) {
      // The account may have been deleted despite the timeout.
      await endSessionIfInvalid()
      return lan_str('home_no_network')
    }
    if (reply.resultCode !== 0) return parserErrorCode(reply.resultCode)
    // Opens the next screen even if the user has gone back in the meantime, as the account is
    // already deleted.
    navigation.push('Mine_UnRegisterSuccess')
    return undefined
  }
  return (
    <CodePage check={check} resend={async () => !!(await withErrorToast(requestDeletionCode()))} />
  )
}

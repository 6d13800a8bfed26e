import { type Route } from '@/app/navigation'

import { lan_str } from '@/i18n'

import { flows } from './flows'

const requestCode = () => require('./requestCode').RequestCodeView
const enterCode = () => require('./enterCode').EnterCodeView
const setPassword = () => require('./setPassword').SetPasswordView

/**
 * Routes of the screens that use a verification code, such as those to register or to change the
 * password. Returns either the routes for signed-in users or those for signed-out users.
 */
export const codeRoutes = (signedIn: boolean) =>
  flows
    .filter(({ isSignedIn = false }) => isSignedIn === signedIn)
    .flatMap(({ requestRoute, entryRoute, password, header }): Route[] => {
      const options = { title: header ? lan_str(header) : '' }
      return [
        { name: requestRoute, getComponent: requestCode, options },
        { name: entryRoute, getComponent: enterCode, options },
        ...(password ? [{ name: password.route, getComponent: setPassword, options }] : []),
      ]
    })

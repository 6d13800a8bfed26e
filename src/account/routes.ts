import { type Screen } from '@/app/navigation'

import { disclaimerOptions, type Statement } from './disclaimer'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Login: undefined
    PhoneLogin: undefined
    ForgotPassGetCode: { phoneNum?: string } | undefined
    Disclaimer: { type?: Statement } | undefined
    Mine_Disclaimer: { type?: Statement } | undefined
  }
}

const disclaimer = () => require('./disclaimer').DisclaimerView

export const routes: Screen[] = [
  {
    name: 'Login',
    getComponent: () => require('./welcome').WelcomeView,
    options: { headerShown: false },
  },
  { name: 'PhoneLogin', getComponent: () => require('./phoneLogin').PhoneLoginView },
  { name: 'Disclaimer', getComponent: disclaimer, options: disclaimerOptions },
  { name: 'Mine_Disclaimer', getComponent: disclaimer, options: disclaimerOptions },
]

import { type Route } from '@/app/navigation'

import { type ProfileParams } from './profile/profile'
import { type WebviewParams } from './webPage'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Mine: undefined
    Mine_Info: ProfileParams
    Mine_ChangeNickName: { nick: string }
    Member_Picture_Show: { memberpic: string }
    Mine_Setting: undefined
    Mine_About: undefined
    Mine_Introduction: object | undefined
    Common_Webview: WebviewParams | undefined
  }
}

export const routes: Route[] = [
  { name: 'Mine', getComponent: () => require('./mineMain').MineView },
  { name: 'Mine_Info', getComponent: () => require('./profile/profile').ProfileView },
  { name: 'Mine_ChangeNickName', getComponent: () => require('./profile/nickname').NicknameView },
  {
    name: 'Member_Picture_Show',
    getComponent: () => require('./profile/pictureShow').PictureShowView,
  },
  { name: 'Mine_Setting', getComponent: () => require('./settings/settings').SettingsView },
  { name: 'Mine_About', getComponent: () => require('./settings/about').AboutView },
  {
    name: 'Mine_Introduction',
    getComponent: () => require('./settings/introduction').IntroductionView,
  },
  { name: 'Common_Webview', getComponent: () => require('./webPage').WebPageView },
]

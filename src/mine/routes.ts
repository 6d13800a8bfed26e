import { type Route } from '@/app/navigation'

import { type MonitorGuideParams } from './help/help'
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
    Mine_AccountSecurity: undefined
    Mine_UnRegisterTip: undefined
    Mine_UnRegisterVerify: undefined
    Mine_UnRegisterSuccess: undefined
    Mine_Feedback: undefined
    Mine_OauthManager: undefined
    Mine_Siri_Center: undefined
    JD_Store: object | undefined
    JD_Store_ProductFilter: { svcId?: string; title?: string } | undefined
    Mine_AppShare: object | undefined
    Mine_SupportView: undefined
    Device_SupportView: undefined
    Device_FindExplainView: undefined
    Device_MonitorExplainView: MonitorGuideParams | undefined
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
  {
    name: 'Mine_AccountSecurity',
    getComponent: () => require('./security/security').AccountSecurityView,
  },
  {
    name: 'Mine_UnRegisterTip',
    getComponent: () => require('./security/deleteAccount').DeleteAccountView,
  },
  {
    name: 'Mine_UnRegisterVerify',
    getComponent: () => require('./security/deletionCode').DeletionCodeView,
  },
  {
    name: 'Mine_UnRegisterSuccess',
    getComponent: () => require('./security/accountDeleted').AccountDeletedView,
  },
  {
    name: 'Mine_Feedback',
    getComponent: () => require('./feedback/feedback').FeedbackView,
  },
  {
    name: 'Mine_OauthManager',
    getComponent: () => require('./authorised/authorised').AuthorisedDevicesView,
  },
  {
    name: 'Mine_Siri_Center',
    getComponent: () => require('./voice/voice').VoiceShortcutsView,
  },
  {
    name: 'JD_Store',
    getComponent: () => require('./shop/store').StoreView,
  },
  {
    name: 'JD_Store_ProductFilter',
    getComponent: () => require('./shop/products').ProductsView,
  },
  {
    name: 'Mine_AppShare',
    getComponent: () => require('./settings/share').AppShareView,
  },
  {
    name: 'Mine_SupportView',
    getComponent: () => require('./help/help').SupportedDevicesView,
  },
  {
    name: 'Device_SupportView',
    getComponent: () => require('./help/help').SupportedDevicesView,
  },
  {
    name: 'Device_FindExplainView',
    getComponent: () => require('./help/help').FindGuideView,
  },
  {
    name: 'Device_MonitorExplainView',
    getComponent: () => require('./help/help').MonitorGuideView,
  },
]

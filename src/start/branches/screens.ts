import { routes as account } from '@/account/signedInRoutes'
import { routes as adding } from '@/adding/routes'
import { type Route } from '@/app/navigation/screens'
import { routes as camera } from '@/camera/routes'
import { routes as deviceList } from '@/device/list/routes'
import { routes as device } from '@/device/routes'
import { routes as home } from '@/home/routes'
import { routes as house } from '@/house/routes'
import { routes as message } from '@/message/routes'
import { routes as mine } from '@/mine/routes'
import { routes as smart } from '@/smart/routes'
import { routes as wallpanel } from '@/wallpanel/routes'

/** All screens of a signed-in user, by area, including the tabs. */
export const screens: Route[] = [
  ...home,
  ...device,
  ...deviceList,
  ...smart,
  ...house,
  ...message,
  ...mine,
  ...account,
  ...adding,
  ...wallpanel,
  ...camera,
]

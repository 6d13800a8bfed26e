import { HttpClient, told } from '@/app/cloud'
import { NavigationService } from '@/app/navigation'
import { signOut } from '@/app/sign-in/signOut'

/** Signs the user out, once the cloud has agreed. Somebody else may be signed in by then. */
export async function leave() {
  const { USER_TOKEN } = HttpClient.session
  if (!(await told(HttpClient.post('/sso/iot/v7/user/login/logout', {})))) return
  if (HttpClient.session.USER_TOKEN !== USER_TOKEN) return
  signOut()
  NavigationService.navigate('PhoneLogin')
}

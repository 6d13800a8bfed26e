import { HttpClient, told } from '@/app/cloud'
import { NavigationService } from '@/app/navigation'
import { signOut } from '@/app/sign-in/signOut'

/** Signs the user out, once the cloud has agreed. */
export async function leave() {
  if (!(await told(HttpClient.post('/sso/iot/v7/user/login/logout', {})))) return
  signOut()
  NavigationService.navigate('PhoneLogin')
}

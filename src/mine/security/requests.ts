import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'

const path = '/iot/v7/user/account/cancel/authcode'

/** Whether the user belongs to a house; `undefined` if the request failed. */
export async function isInAnyHouse(): Promise<boolean | undefined> {
  const { uid = '' } = store.getState().userStore.userinfo
  const query = { uid, pageSize: '20', pageNum: '1' }
  const data = await dataOrUndefined(
    HttpClient.get<{ houses?: unknown[] }>('/iot/v7/user/house/info', query),
  )
  return data && !!data.houses?.length
}

/** Sends the verification code for deleting the account. */
export const requestDeletionCode = () => HttpClient.get(path)

/** Permanently deletes the account if the code is correct. */
export const deleteAccount = (authCode: string) =>
  tryRequest(HttpClient.post(`${path}/validate`, { authCode, cancelFlag: '1' }))

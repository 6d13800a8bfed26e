import { parseStatusCode } from '@/platform/parseStatusCode'

import { HttpClient, type CloudReply } from '../cloud'
import { INTERNAL_FAULT } from '../cloud/httpClient'
import { isFilled } from '../store/values'

/** How the cloud's link to the home is reached. */
export interface LinkAccess {
  mqttInfo: { user: string; passwd: string; host: string; port: string | number; protocal: string }
}

/** What the cloud answers to every good sign-in. */
export interface LoginReply extends LinkAccess {
  token: string
  uId: string
  secretKey: string
}

/** What it answers when it is asked whether a sign-in is still good: it is with state 0. */
export interface TokenReply extends LinkAccess {
  state?: number
}

/** The broker's own words are for the native library alone, which gets them as they came. */
const isWord = (value: unknown) => isFilled(value) && typeof value !== 'object'

function hasLink({ mqttInfo }: Partial<LinkAccess>) {
  const { user, passwd, host, port, protocal } = mqttInfo ?? ({} as never)
  return [user, passwd, host, port, protocal].every(isWord)
}

const failed = { resultCode: INTERNAL_FAULT, data: undefined }

/** A reply that lacks what the home is reached with would open an empty one: it is no success. */
export async function requestSignIn(path: string, body: object): Promise<CloudReply<LoginReply>> {
  const reply = await HttpClient.post<LoginReply>(path, { ...body, mqttSsl: '1' })
  const { token, uId, secretKey } = reply.data ?? {}
  const isWhole = [token, uId, secretKey].every(isFilled) && hasLink(reply.data ?? {})
  return reply.resultCode === 0 && !isWhole ? failed : reply
}

/** Asks whether the sign-in of this phone is still good. */
export async function requestTokenCheck(): Promise<CloudReply<TokenReply>> {
  const reply = await HttpClient.get<TokenReply>('/sso/iot/v7/user/token/mqtt', { mqttSsl: '1' })
  if (!reply.data) return reply
  const data = { ...reply.data, state: parseStatusCode(reply.data.state) }
  return data.state === 0 && !hasLink(data) ? failed : { ...reply, data }
}

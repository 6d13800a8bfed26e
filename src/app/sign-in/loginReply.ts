import { parseStatusCode } from '@/platform/parseStatusCode'

import { HttpClient, type CloudReply } from '../cloud'
import { INTERNAL_FAULT } from '../cloud/httpClient'
import { isFilled } from '../store/values'

/** Address and credentials of the cloud's MQTT broker, through which the app reaches the gateway. */
export interface LinkAccess {
  mqttInfo: { user: string; passwd: string; host: string; port: string | number; protocal: string }
}

export interface LoginReply extends LinkAccess {
  token: string
  uId: string
  secretKey: string
}

/** Reply of the token check. `state` is 0 if the token is still valid. */
export interface TokenReply extends LinkAccess {
  state?: number
}

/**
 * Whether a broker setting is present and not an object. Nothing else is checked, as the app only
 * passes the settings on to the native library.
 */
const isWord = (value: unknown) => isFilled(value) && typeof value !== 'object'

function hasLink({ mqttInfo }: Partial<LinkAccess>) {
  const { user, passwd, host, port, protocal } = mqttInfo ?? ({} as never)
  return [user, passwd, host, port, protocal].every(isWord)
}

const failed = { resultCode: INTERNAL_FAULT, data: undefined }

/**
 * Signs in. A reply without token or broker settings counts as an error, as the main screens would
 * stay empty without them.
 */
export async function requestSignIn(path: string, body: object): Promise<CloudReply<LoginReply>> {
  const reply = await HttpClient.post<LoginReply>(path, { ...body, mqttSsl: '1' })
  const { token, uId, secretKey } = reply.data ?? {}
  const isWhole = [token, uId, secretKey].every(isFilled) && hasLink(reply.data ?? {})
  return reply.resultCode === 0 && !isWhole ? failed : reply
}

export async function requestTokenCheck(): Promise<CloudReply<TokenReply>> {
  const reply = await HttpClient.get<TokenReply>('/sso/iot/v7/user/token/mqtt', { mqttSsl: '1' })
  if (!reply.data) return reply
  const data = { ...reply.data, state: parseStatusCode(reply.data.state) }
  return data.state === 0 && !hasLink(data) ? failed : { ...reply, data }
}

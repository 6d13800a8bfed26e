import { tryRequest, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'
import { store } from '@/app/store'
import { deviceInfo } from '@/platform/deviceInfo'
import { log } from '@/platform/log'
import { mailLogs } from '@/platform/mail'

export interface Feedback {
  text: string
  email: string
  phone: string
  /** Base64 */
  images: string[]
}

/** Pictures take their time on a slow line. */
const UPLOAD_TIMEOUT = 60_000

export const sendFeedback = ({ text, email, phone, images }: Feedback) =>
  HttpClient.fetchWithTimeout(
    'POST',
    '/iot/v7/user/feedback',
    { mail: email, phone, feedback: text, file: images },
    UPLOAD_TIMEOUT,
  )

/** Support reads these lines by their form. */
function logMailBody({ text, email }: Pick<Feedback, 'text' | 'email'>, user: string) {
  const lines = [
    `account: ${user}`,
    `brand: ${deviceInfo.brand}`,
    `feedbackContent: ${text}`,
    `email: ${email}`,
    `appVersion: ${deviceInfo.appVersion}`,
  ]
  return `${lines.map((line) => `\n${' '.repeat(20)}${line}`).join('')}\n${' '.repeat(16)}`
}

/** Hands what the app has logged to the phone's e-mail, beside the feedback. */
export function sendLogs(feedback: Feedback) {
  const { user = '' } = store.getState().userStore.userinfo
  const mail = {
    recipient: config.logMailbox,
    subject: 'Tovik APP logs',
    body: logMailBody(feedback, user),
  }
  mailLogs(mail).catch((error) => log.warn(`e-mail: ${error}`))
}

/** Tells the maker why somebody goes back to the former software. */
export const sendReasons = (options: string) =>
  tryRequest(HttpClient.post('/iot/v7/app/rollback/reason', { options }))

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

/** Timeout in ms. It is this long because uploading pictures takes time on a slow connection. */
const UPLOAD_TIMEOUT = 60_000

export const sendFeedback = ({ text, email, phone, images }: Feedback) =>
  HttpClient.fetchWithTimeout(
    'POST',
    '/iot/v7/user/feedback',
    { mail: email, phone, feedback: text, file: images },
    UPLOAD_TIMEOUT,
  )

/** Keep this exact format: support relies on it to read the logs. */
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

/**
 * Opens the phone's e-mail app with a message to support, which has the logs attached. The feedback
 * itself is also sent to the cloud, by `sendFeedback`.
 */
export function sendLogs(feedback: Feedback) {
  const { user = '' } = store.getState().userStore.userinfo
  const mail = {
    recipient: config.logMailbox,
    subject: 'Tovik APP logs',
    body: logMailBody(feedback, user),
  }
  mailLogs(mail).catch((error) => log.warn(`e-mail: ${error}`))
}

/** Reports to the manufacturer why the user rolls the gateway back to its previous software. */
export const sendReasons = (options: string) =>
  tryRequest(HttpClient.post('/iot/v7/app/rollback/reason', { options }))

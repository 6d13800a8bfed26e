import { type Mail } from './mail'

/**
 * Opens an e-mail draft in the user's mail program. Without attachments, as browsers have no log
 * files.
 */
export async function mailLogs({ recipient, subject, body }: Mail) {
  const fields = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`
  location.assign(`mailto:${encodeURIComponent(recipient)}?${fields}`)
}

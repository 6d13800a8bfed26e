import { type Mail } from './mail'

/** Opens an e-mail in the user's own program. A browser keeps no log files to attach. */
export async function mailLogs({ recipient, subject, body }: Mail) {
  const fields = `subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`
  location.assign(`mailto:${encodeURIComponent(recipient)}?${fields}`)
}

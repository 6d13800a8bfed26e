import * as MailComposer from 'expo-mail-composer'

import { logFiles } from './log'

export interface Mail {
  recipient: string
  subject: string
  body: string
}

/** Opens an e-mail draft with the app's log files attached. */
export async function mailLogs({ recipient, subject, body }: Mail) {
  const attachments = logFiles()
    .filter(({ exists }) => exists)
    .map(({ uri }) => uri)
  const recipients = recipient ? [recipient] : []
  await MailComposer.composeAsync({ recipients, subject, body, attachments })
}

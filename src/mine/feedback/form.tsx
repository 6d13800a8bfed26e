/*
 * Collects the user's feedback and sends it, together with the app's logs if the title gesture has
 * asked for them. The fields live in the form's state until submit gathers them into one object,
 * which both requests receive. Text and e-mail address are required, phone number and pictures are
 * optional. After success the user sees a toast and is taken back to the "Mine" page.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { withErrorToast } from '@/app/cloud'
import { NavigationService, useWhenOnTop } from '@/app/navigation'
import { isRTL, lan_str } from '@/i18n'
import { type Attachment } from '@/platform/photos'
import {
  Button,
  Colors,
  Page,
  Section,
  Space,
  Text,
  TextField,
  TextInput,
  Type,
  UI,
  useBusy,
} from '@/ui'

import { Pictures } from './pictures'
import { sendFeedback, sendLogs } from './requests'

/**
 * Limits the input and feeds the counter below it, which shows what is left: 180 after 120
 * characters.
 */
const LONGEST = 300

/** Form for a text, an e-mail address, a phone number and some pictures. */
export function FeedbackForm({ sendsLogs }: { sendsLogs(): boolean }) {
  const [text, setText] = useState('')
  const [email, setEmail] = useState('')
  const [phone, setPhone] = useState('')
  const [pictures, setPictures] = useState<Attachment[]>([])

  // Covers the whole of submit, so the button shows as busy until the feedback request has ended.
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function submit() {
    Keyboard.dismiss()
    // Of the attachments, just the image part is sent.
    const feedback = { text, email, phone, images: pictures.map(({ image }) => image) }
    // Not awaited yet, so that the logs can go out at the same time instead of after the reply.
    const sent = withErrorToast(sendFeedback(feedback))
    // Asked at the moment of submitting, because sendsLogs is a function and its answer can change
    // while the form is open. The logs aren't awaited, so the form's outcome depends on the
    // feedback request alone.
    if (sendsLogs()) sendLogs(feedback)
    // On failure the page stays open with its fields filled in, ready for another try.
    if (!(await sent)) return
    UI.Toast(lan_str('set_submit_success'), 1000, true, 'bottom')
    // The reply can arrive after the user has moved to another page, so the navigation is handed
    // to whenOnTop rather than done directly.
    whenOnTop(() => NavigationService.navigate('Mine'))
  }

  return (
    <Page
      foot={
        <Button
          label={lan_str('set_feedback_submit')}
          disabled={!text.trim() || !email}
          busy={isBusy}
          onPress={() => void run(submit)}
        />
      }
    >
      <Section>
        <TextInput
          multiline
          submitBehavior="blurAndSubmit"
          returnKeyType="done"
          aria-label={lan_str('set_feedback_enter')}
          placeholder={lan_str('set_feedback_enter')}
          maxLength={LONGEST}
          value={text}
          onChangeText={setText}
          style={styles.text}
        />
        <Text style={styles.count}>{LONGEST - text.length}</Text>
      </Section>
      <Section>
        <View style={styles.fields}>
          <TextField
            placeholder={lan_str('suggest_email')}
            keyboardType="email-address"
            textContentType="emailAddress"
            value={email}
            onChangeText={setEmail}
          />
          <TextField
            placeholder={lan_str('registered_phone_number')}
            keyboardType="number-pad"
            textContentType="telephoneNumber"
            value={phone}
            onChangeText={setPhone}
          />
        </View>
      </Section>
      <Section title={lan_str('device_lock_image')}>
        <Pictures pictures={pictures} onChange={setPictures} />
      </Section>
    </Page>
  )
}

/**
 * Text alignment is set by hand for right-to-left languages: the input starts on the reading side,
 * and the counter sits on the opposite one.
 */
const styles = StyleSheet.create({
  text: {
    ...Type.row,
    height: 140,
    padding: Space.l,
    color: Colors.twoFsColor,
    lineHeight: 22,
    textAlign: isRTL ? 'right' : 'left',
    textAlignVertical: 'top',
  },
  count: {
    ...Type.small,
    paddingHorizontal: Space.l,
    paddingBottom: Space.m,
    color: Colors.faintText,
    textAlign: isRTL ? 'left' : 'right',
  },
  fields: { paddingHorizontal: Space.l },
})

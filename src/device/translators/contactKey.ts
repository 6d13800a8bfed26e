import { lan_str, type TextKey } from '@/i18n'
import { twoDigits } from '@/ui'

/**
 * Actions of a relay contact. The last two actions switch the contact twice, with a pause in
 * between.
 */
export const actions: { code: string; name: TextKey; isTimed?: true }[] = [
  { code: '0', name: 'device_translator_on' },
  { code: '1', name: 'device_translator_off' },
  { code: '3', name: 'device_translator_off_on', isTimed: true },
  { code: '4', name: 'device_translator_on_off', isTimed: true },
]

const LEFT_ALONE = '2'

export interface ContactDraft {
  isOn: boolean
  action: string
  /**
   * Pause for timed actions, which switch the contact twice: the time between the first and the
   * second switching.
   */
  seconds: number
}

export const newContact: ContactDraft = { isOn: false, action: '0', seconds: 1 }

export const actionOf = ({ action }: ContactDraft) => actions.find(({ code }) => code === action)!

export const actionName = (contact: ContactDraft) => lan_str(actionOf(contact).name)

/**
 * Converts a key (button) to the format that the device accepts, with an action for each available
 * contact.
 */
export const serializeContactKey = (
  name: string,
  contacts: Partial<Record<1 | 2, ContactDraft>>,
) => ({
  name,
  link: '0',
  curs: '',
  ...Object.fromEntries(
    Object.entries(contacts).map(([number, { isOn, action }]) => [
      `channel${number}`,
      isOn ? action : LEFT_ALONE,
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(contacts)
      .filter(([, contact]) => actionOf(contact).isTimed)
      .map(([number, { seconds }]) => [`timeout${number}`, twoDigits(seconds)]),
  ),
})

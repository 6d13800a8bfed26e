/*
 * Edits a draft with a name and up to two relay contacts, and passes the serialized key to
 * `KeyEditor`, which checks the name and saves. The draft in `ContactKeyPage` is the one place
 * where the values live: each `Contact` reports only its changes, and the serialized key is
 * derived again on every render. The sheets are opened through refs, and choosing a timed action
 * leads from the action sheet to the one for the pause.
 */
import { useRef } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str, withUnit } from '@/i18n'
import {
  ChoiceSheet,
  numbers,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Switch,
  useDraft,
  WheelSheet,
  type ChoiceSheetControl,
  type WheelSheetControl,
} from '@/ui'

import {
  actionName,
  actionOf,
  actions,
  newContact,
  serializeContactKey,
  type ContactDraft,
} from './contactKey'
import { KeyEditor, type KeyEditorParams } from './keyEditor'

export interface ContactKeyParams extends KeyEditorParams {
  /** `translateOne` and `translateTwo`: whether the device has a first and a second relay contact. */
  translateOne?: boolean
  translateTwo?: boolean
}

/** Page to create a key (button) that switches the contacts of a relay device. */
export function ContactKeyPage({ route }: ScreenProps<'Translate_create_edit'>) {
  const { translateOne, translateTwo } = route.params
  // A contact gets an entry only if the device has it, since spreading `false` or `undefined` adds
  // nothing. The entry's number ends up in the serialized names: with only `translateTwo`, the key
  // has `channel2` but no `channel1`. Both entries start as the same `newContact` object, so an
  // edit must copy it and not write to it.
  const { draft, edit, isEdited } = useDraft(() => ({
    name: '',
    contacts: { ...(translateOne && { 1: newContact }), ...(translateTwo && { 2: newContact }) },
  }))
  const { name } = draft
  const contacts: Partial<Record<1 | 2, ContactDraft>> = draft.contacts
  // Contacts that are off are serialized as "left alone", so a key without any contact switched on
  // would do nothing. The page reports an error in that case, also if the device has no contact at
  // all.
  const isAnyOn = Object.values(contacts).some(({ isOn }) => isOn)

  return (
    <KeyEditor
      params={route.params}
      name={name}
      onName={(typed) => edit({ name: typed })}
      isEdited={isEdited}
      error={isAnyOn ? undefined : 'open_one_or_two'}
      newKey={serializeContactKey(name, contacts)}
    >
      {([1, 2] as const).map((number) => {
        // Undefined for a contact that the device lacks, which then renders nothing. A change is
        // merged into the draft that `edit` passes in, so the other contact and the unchanged
        // fields are kept.
        const contact = contacts[number]
        return (
          contact && (
            <Contact
              key={number}
              title={lan_str(`device_translator_${number}`)}
              contact={contact}
              onChange={(change) =>
                edit((last) => ({
                  contacts: { ...last.contacts, [number]: { ...last.contacts[number], ...change } },
                }))
              }
            />
          )
        )
      })}
    </KeyEditor>
  )
}

interface ContactProps {
  title: string
  contact: ContactDraft
  onChange(change: Partial<ContactDraft>): void
}

/**
 * Switching the contact off only hides its rows. The action and the pause stay in the draft and
 * are back when it is switched on again.
 */
function Contact({ title, contact, onChange }: ContactProps) {
  const { isOn, action, seconds } = contact
  const choice = useRef<ChoiceSheetControl>(null)
  const wheel = useRef<WheelSheetControl>(null)
  const time = lan_str('device_0_10v_mode_add_time_1')

  const askAction = () =>
    choice.current?.open({
      title: lan_str('device_translator_action'),
      choices: actions.map(({ code, name }) => ({ code, name: lan_str(name) })),
      current: action,
      onConfirm: (code) => onChange({ action: code }),
      // Tests the chosen code, because `contact` in this closure still has the action from before
      // the choice. Going from '0' to '3' therefore asks for the pause, and going from '3' to '1'
      // doesn't.
      onGone: (code) => actionOf({ ...contact, action: code }).isTimed && askSeconds(),
    })
  // The range of 1 to 99 fits the two digits in which the pause is serialized: 5 becomes '05'.
  const askSeconds = () =>
    wheel.current?.open({
      title: time,
      rows: numbers(1, 99),
      start: seconds,
      unit: lan_str('device_second'),
      onConfirm: (chosen) => onChange({ seconds: chosen }),
    })

  return (
    <Section>
      <Row>
        <RowText>{title}</RowText>
        <Switch label={title} value={isOn} onValueChange={(on) => onChange({ isOn: on })} />
      </Row>
      {isOn && (
        <Row onPress={askAction}>
          <RowText>{lan_str('device_translator_action')}</RowText>
          <RowValue>{actionName(contact)}</RowValue>
          <RowArrow />
        </Row>
      )}
      {isOn && actionOf(contact).isTimed && (
        <Row onPress={askSeconds}>
          <RowText>{time}</RowText>
          <RowValue>{withUnit(seconds, 's')}</RowValue>
          <RowArrow />
        </Row>
      )}
      <ChoiceSheet ref={choice} />
      <WheelSheet ref={wheel} />
    </Section>
  )
}

/*
 * Lets the user pick a role on a segmented control and then a kind of key; pressing a kind
 * finishes the sheet at once with both, so there is no confirm button.
 */
import { useState } from 'react'

import { lan_str, type TextKey } from '@/i18n'
import { askOnSheet, Row, RowArrow, RowIcon, RowText, Segments } from '@/ui'

import { keyPicture, type Enrolled, type Role } from './keys'

/**
 * The order is that of the segments, and the chosen index points into this list; index 0, the
 * administrator, is preselected.
 */
const roles: [Role, TextKey][] = [
  ['administrator', 'house_administrator'],
  ['ordinary', 'lock_contact_sensor'],
  ['temporary', 'lock_ordinary_user'],
]

/**
 * The last item is a code as in `LockKey.type`, for the picture only. It differs from the codes in
 * `enrolled`: a fingerprint is "3" here but "2" there.
 */
const kinds: [Enrolled, TextKey, picture: string][] = [
  ['passcode', 'log_in_password', '1'],
  ['fingerprint', 'device_lock_fingerprint', '3'],
  ['card', 'device_lock_card', '2'],
]

interface NewKey {
  role: Role
  kind: Enrolled
}

function NewKeyForm({ onChoose }: { onChoose(key: NewKey): void }) {
  const [index, setIndex] = useState(0)
  const role = roles[index]![0]
  return (
    <>
      <Segments
        labels={roles.map(([, name]) => lan_str(name))}
        chosen={index}
        onChoose={setIndex}
      />
      {kinds
        // Administrators can't use a card, as it can be lost.
        .filter(([kind]) => role !== 'administrator' || kind !== 'card')
        .map(([kind, name, type]) => (
          <Row key={kind} onPress={() => onChoose({ role, kind })}>
            <RowIcon source={keyPicture(type)} />
            <RowText>{lan_str(name)}</RowText>
            <RowArrow />
          </Row>
        ))}
    </>
  )
}

/** Asks the user what to enrol at the lock (a passcode, fingerprint or card), and for which role. */
export const askNewKey = () =>
  askOnSheet<NewKey>((finish) => <NewKeyForm onChoose={finish} />, {
    needTitle: true,
    titleStr: lan_str('device_lock_add_user'),
  })

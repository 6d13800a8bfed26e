/*
 * Lets the user say whose key it is: a member of the house picked from a list, or a guest whose
 * name is typed in. The form keeps no state; it hands a complete new draft to `onChange` on each
 * tap or keystroke, and its parent passes that draft back in. Both tabs write to the same draft,
 * so the choice on one tab survives a visit to the other, and `isGuest` decides which half counts
 * when the draft is validated and turned into a `KeyOwner`.
 */
import { StyleSheet, View } from 'react-native'

import { type HouseMember } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, Row, RowCheck, RowText, Segments, Space, TextField, inertProps } from '@/ui'

import { guest, member, memberName, type KeyOwner } from './keys'

export interface OwnerDraft {
  isGuest: boolean
  uid: string
  nick: string
}

export const nobody: OwnerDraft = { isGuest: false, uid: '', nick: '' }

export const LONGEST_NICK = 12

/** Validation error for the owner of a key, if any. A guest can't have a name that is already in use. */
export function ownerError({ isGuest, uid, nick }: OwnerDraft, usedNames: string[]) {
  // The first fault in this order is the one reported. Names are compared trimmed, as `ownerOf`
  // trims them too: " Tom" clashes with "Tom", but "tom" doesn't.
  const faults: [boolean, TextKey][] = [
    [!isGuest && !uid, 'device_lock_chose_people'],
    [isGuest && !nick.trim(), 'smart_not_no_name'],
    [isGuest && usedNames.includes(nick.trim()), 'device_lock_name_repeat'],
  ]
  return faults.find(([isSo]) => isSo)?.[1]
}

/**
 * Doesn't validate, so call `ownerError` first: an untouched draft would give a member with an
 * empty uid.
 */
export const ownerOf = ({ isGuest, uid, nick }: OwnerDraft): KeyOwner =>
  isGuest ? guest(nick.trim()) : member(uid)

interface OwnerFieldsProps {
  members: HouseMember[]
  owner: OwnerDraft
  disabled?: boolean
  onChange(owner: OwnerDraft): void
}

/** Form for the owner of a key: a member of the house, or a guest with a name that the user enters. */
export const OwnerFields = ({ members, owner, disabled, onChange }: OwnerFieldsProps) => (
  <View style={disabled && styles.resting} {...(disabled && inertProps)}>
    <Segments
      labels={[lan_str('device_lock_go_choose'), lan_str('device_lock_customize')]}
      chosen={Number(owner.isGuest)}
      onChoose={(tab) => onChange({ ...owner, isGuest: tab === 1 })}
    />
    {owner.isGuest ? (
      <View style={styles.content}>
        <TextField
          autoFocus
          placeholder={lan_str('device_input_name')}
          maxLength={LONGEST_NICK}
          value={owner.nick}
          onChangeText={(nick) => onChange({ ...owner, nick })}
        />
      </View>
    ) : (
      members.map((person) => (
        <Row
          key={person.uid}
          isRadio
          isChosen={person.uid === owner.uid}
          onPress={() => onChange({ ...owner, uid: person.uid })}
        >
          <RowText lines={2}>{memberName(person)}</RowText>
          <RowCheck />
        </Row>
      ))
    )}
  </View>
)

const styles = StyleSheet.create({
  content: {
    padding: Space.l,
    paddingTop: Space.s,
    backgroundColor: Colors.white,
  },
  resting: { opacity: 0.4 },
})

import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { type HouseMember } from '@/app/store'
import { lan_str } from '@/i18n'
import { askOnSheet, Button, Space, UI } from '@/ui'

import { type KeyOwner } from './keys'
import { nobody, ownerError, OwnerFields, ownerOf } from './ownerFields'

interface People {
  members: HouseMember[]
  /** Names already in use, which a guest can't have. */
  usedNames: string[]
}

function OwnerForm({ members, usedNames, onOwner }: People & { onOwner(owner: KeyOwner): void }) {
  const [owner, setOwner] = useState(nobody)
  function confirm() {
    const error = ownerError(owner, usedNames)
    if (error) UI.Toast(lan_str(error), 2000, false, 'bottom')
    else onOwner(ownerOf(owner))
  }
  return (
    <>
      <OwnerFields members={members} owner={owner} onChange={setOwner} />
      <Button label={lan_str('app_determine')} style={styles.button} onPress={confirm} />
    </>
  )
}

/** Asks the user who owns a passcode, fingerprint or other key of the lock that has no owner yet. */
export const askOwner = (people: People) =>
  askOnSheet<KeyOwner>((finish) => <OwnerForm {...people} onOwner={finish} />, {
    needTitle: true,
    needScroll: true,
    titleStr: lan_str('device_lock_choose_user'),
  })

const styles = StyleSheet.create({ button: { margin: Space.l } })

/*
 * Collects a title and an account for an invitation, sends it and moves on to the list of members.
 * A tap on a role fills the title field, which can still be edited; the text in that field is what
 * gets sent. `send` runs through `useBusy`, whose flag drives the button's busy state. Its outcome
 * decides what follows: "sent" leads to the list with the same route params, "unknown" marks the
 * account field, and "failed" leaves the form as it is.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Colors,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  Row,
  RowIcon,
  Section,
  Space,
  Text,
  TextField,
  Type,
  UI,
  useBusy,
} from '@/ui'

import { familyRoles } from './familyRoles'
import { sendHouseInvite } from './requests'

export interface InviteParams {
  /** Default: the current house. */
  houseId?: string
  /** "DeviceAdd" if the user has come from "Add device", not from the list of houses. */
  routeName?: string
}

/**
 * Least height of a role button. REACH adds half of the gap between two rows of chips above and
 * below each chip, so the touch areas of neighbouring rows meet without overlapping. Keep it at
 * half of the `gap` in `styles.chips`.
 */
const CHIP = 36
/** Extra touch area above and below the button of a role. */
const REACH = Space.s / 2

const roles: TextKey[] = [...familyRoles, 'house_title_installer']

/** Form to invite somebody to the house and to select the person's role in the family. */
export function InviteMemberView({ route }: ScreenProps<'Mine_HouseInviteMember'>) {
  // The params may be absent here, but the member list destructures its own without a fallback.
  // The empty object is therefore passed on to it instead of undefined.
  const params = route.params ?? {}
  const { houseId, routeName } = params
  const isAdding = routeName === 'DeviceAdd'
  const [nickname, setNickname] = useState('')
  const [phone, setPhone] = useState('')
  /** Account that the user tried to invite, if no such account exists. Otherwise empty. */
  const [unknownAccount, setUnknownAccount] = useState('')
  // Only marks a chip. Editing the title afterwards leaves the mark in place, and the key itself
  // isn't sent.
  const [chosen, setChosen] = useState<TextKey>()
  const [isSending, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function send() {
    // Removes spaces: phone numbers copied from the phone's contacts contain them.
    const number = phone.replace(/\s/g, '')
    // An undefined `houseId` makes `sendHouseInvite` take the current house from the store.
    const outcome = await sendHouseInvite({ houseId, nickname, phone: number })
    // Keeps the text as typed, not `number`, because the field compares it with `phone`. For "138
    // 0000" the request carries "1380000", but the error has to match "138 0000". It disappears as
    // soon as the user edits the field.
    setUnknownAccount(outcome === 'unknown' ? phone : '')
    if (outcome !== 'sent') return
    UI.Toast(lan_str('mine_invite_sent'), 1000, true, 'bottom')
    const list = isAdding ? 'Device_Add_HouseInviteMemberList' : 'Mine_HouseInviteMemberList'
    whenOnTop(() => NavigationService.navigate(list, params))
  }

  return (
    <Page
      title={lan_str('house_house_invite')}
      foot={
        <Button
          label={lan_str('house_send')}
          disabled={!nickname || !phone}
          busy={isSending}
          onPress={() => void run(send)}
        />
      }
    >
      <View style={styles.card}>
        <Text role="heading" style={styles.title}>
          {lan_str('house_invite_members_3')}
        </Text>
        <View style={styles.chips}>
          {roles.map((key) => {
            const isChosen = key === chosen
            return (
              <Pressable
                key={key}
                role="radio"
                aria-checked={isChosen}
                hitSlop={{ top: REACH, bottom: REACH }}
                style={[styles.chip, isChosen && styles.chosen]}
                onPress={() => {
                  setChosen(key)
                  setNickname(lan_str(key))
                }}
              >
                <Text style={[styles.role, isChosen && styles.chosenRole]}>{lan_str(key)}</Text>
              </Pressable>
            )
          })}
        </View>
      </View>
      <Section>
        <Row>
          <RowIcon source={ImageRegistry.mine.mine_house_invite_role} />
          <TextField
            isInRow
            isName
            placeholder={lan_str('house_character_1')}
            value={nickname}
            onChangeText={setNickname}
          />
        </Row>
        <Row>
          <RowIcon source={ImageRegistry.mine.mine_house_invite_tel} />
          <TextField
            isInRow
            inputMode="email"
            placeholder={lan_str('log_in_phone_number_email')}
            value={phone}
            error={
              phone && phone === unknownAccount ? lan_str('house_invite_no_account') : undefined
            }
            onChangeText={setPhone}
          />
        </Row>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: Space.m, backgroundColor: Colors.white },
  title: { ...Type.section, marginTop: Space.m, marginHorizontal: Space.l },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Space.s,
    paddingHorizontal: Space.l,
    paddingVertical: Space.m,
  },
  chip: {
    minHeight: CHIP,
    justifyContent: 'center',
    paddingHorizontal: Space.m,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.green,
  },
  chosen: { backgroundColor: Colors.greenGround },
  role: { ...Type.body, color: Colors.greenText },
  chosenRole: { color: Colors.white },
})

/*
 * Lists the members of a house between two invitations and leads back to the form for the next
 * one. The route params are handed on unchanged, so house and origin survive any number of rounds
 * between form and list. Members load as one complete list and load again when somebody joins. A
 * load error is shown only while there are no members to show, so a failed reload doesn't push it
 * above a filled list.
 */
import { useEffect } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { captioned, lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import {
  HeaderButton,
  ImageRegistry,
  LoadError,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  useQuery,
} from '@/ui'

import { loadAllMembers } from './requests'

/** Members of the house, shown after an invitation was sent, with a button to invite the next person. */
export function InvitedMembersView({ route }: ScreenProps<'Mine_HouseInviteMemberList'>) {
  const { houseId, routeName } = route.params
  // Without a `houseId` the loader passes undefined on, and `loadMembers` then falls back to the
  // current house.
  const {
    data: members = [],
    hasFailed,
    refetch,
  } = useQuery(houseId ?? '', () => loadAllMembers(houseId))
  useEffect(() => {
    const listener = TovikSDKEmitter.addListener('user_newUserJoined', refetch)
    return () => listener.remove()
  }, [refetch])
  // Must mirror the choice of list in the invitation form, so that both pages stay in the same
  // flow.
  const form = routeName === 'DeviceAdd' ? 'Device_Add_HouseInviteMember' : 'Mine_HouseInviteMember'

  return (
    <Page
      title={lan_str('house_invite_members_2')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_fulfill')}
          onPress={() => NavigationService.popToTop()}
        />
      }
    >
      <Section>
        <Row onPress={() => NavigationService.navigate(form, route.params)}>
          <RowIcon source={ImageRegistry.mine.mine_member_add_icon2} />
          <RowText>{lan_str('house_invite_members_2')}</RowText>
          <RowArrow />
        </Row>
      </Section>
      {hasFailed && !members.length && <LoadError onRetry={refetch} />}
      {members.length > 0 && (
        <Section title={lan_str('house_added')}>
          {members.map(({ uid, houseNickname, username }) => (
            <Row key={uid}>
              <RowText hint={captioned('house_account', username)}>
                {captioned('house_character_1', houseNickname || lan_str('mine_no_name'))}
              </RowText>
            </Row>
          ))}
        </Section>
      )}
    </Page>
  )
}

import { useEffect, useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { type HouseMember } from '@/app/store'
import { lan_str } from '@/i18n'
import { HeaderButton, ImageRegistry, Page, Row, RowArrow, RowIcon, RowText, Section } from '@/ui'

import { loadMembers } from './requests'

const LONGEST_LIST = 50

/** Who is in the house already, after somebody was asked in, and the way to ask the next. */
export function InvitedMembersView({ route }: ScreenProps<'Mine_HouseInviteMemberList'>) {
  const { houseId, routeName } = route.params
  const [members, setMembers] = useState<HouseMember[]>([])
  useEffect(() => {
    void loadMembers(1, { house: houseId, pageSize: LONGEST_LIST }).then(
      (found) => found && setMembers(found),
    )
  }, [houseId])

  const inviteNext = () =>
    routeName === 'Device_Add'
      ? NavigationService.navigate('Device_Add_HouseInviteMember', { routeName })
      : NavigationService.navigate('Mine_HouseInviteMember')

  return (
    <Page
      title={lan_str('house_invite_members_2')}
      end={
        <HeaderButton
          label={lan_str('house_fulfill')}
          onPress={() => NavigationService.popToTop()}
        />
      }
    >
      <Section>
        <Row onPress={inviteNext}>
          <RowIcon source={ImageRegistry.mine.mine_member_add_icon2} />
          <RowText>{lan_str('house_invite_members_2')}</RowText>
          <RowArrow />
        </Row>
      </Section>
      {members.length > 0 && (
        <Section title={lan_str('house_added')}>
          {members.map(({ uid, houseNickname, username }) => (
            <Row key={uid}>
              <RowText hint={`${lan_str('house_account')} ${username}`}>
                {`${lan_str('house_character_1')} ${houseNickname || lan_str('mine_no_name')}`}
              </RowText>
            </Row>
          ))}
        </Section>
      )}
    </Page>
  )
}

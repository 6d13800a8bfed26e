import { NavigationService } from '@/app/navigation'
import { truncateName } from '@/app/utils/truncateName'
import { lan_str } from '@/i18n'

import { InvitationCard } from './invitationCard'
import { answerInvitation, type Invitation } from './requests'

interface InvitationBannerProps {
  invitations: Invitation[]
  /**
   * Called after the user has accepted or declined the invitation, even if the request failed. Not
   * called if there are several invitations: the banner then opens a separate screen to answer
   * them.
   */
  onAnswered(): void
}

/** Banner for pending invitations, shown above the list of houses. */
export function InvitationBanner({ invitations, onAnswered }: InvitationBannerProps) {
  const [first, ...others] = invitations
  if (!first) return null
  const { time, grant_username, houseName } = first
  const name1 = truncateName(grant_username)

  if (others.length) {
    return (
      <InvitationCard
        time={time}
        message={lan_str('house_house_house_invite_hint', {
          name1,
          name2: String(invitations.length),
        })}
        buttons={[
          {
            label: lan_str('house_look'),
            onPress: () =>
              NavigationService.navigate('Mine_HouseInviteList', { inviteList: invitations }),
          },
        ]}
      />
    )
  }

  const answer = (agrees: boolean) => void answerInvitation(first, agrees).then(onAnswered)

  return (
    <InvitationCard
      time={time}
      message={lan_str('house_invite_one', { name1, name2: truncateName(houseName) })}
      buttons={[
        { label: lan_str('house_Refuse'), isRefusal: true, onPress: () => answer(false) },
        { label: lan_str('house_agree'), onPress: () => answer(true) },
      ]}
    />
  )
}

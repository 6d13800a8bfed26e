import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'

import { answerRequest } from '../answerRequest'

import { InvitationCard } from './invitationCard'
import { type Invitation } from './requests'

interface InvitationBannerProps {
  invitations: Invitation[]
  /** The only one has been answered, and is no longer shown. */
  onAnswered(): void
  onJoined(): void
}

/** Invitations that wait, above the houses. */
export function InvitationBanner({ invitations, onAnswered, onJoined }: InvitationBannerProps) {
  const [first, ...others] = invitations
  if (!first) return null
  const { time, grant_username: name1, houseName } = first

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

  async function answer(agrees: boolean) {
    onAnswered()
    if ((await answerRequest(first!, agrees)) && agrees) onJoined()
  }
  return (
    <InvitationCard
      time={time}
      message={lan_str('house_invite_one', { name1, name2: houseName })}
      buttons={[
        { label: lan_str('house_Refuse'), isRefusal: true, onPress: () => void answer(false) },
        { label: lan_str('house_agree'), onPress: () => void answer(true) },
      ]}
    />
  )
}

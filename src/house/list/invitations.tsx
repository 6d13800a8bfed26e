/*
 * Lists invitations to houses as cards with buttons to decline or accept, or an empty state if
 * none are left. The invitations arrive as a route parameter, pass through `useOpenRequests` and
 * become one card each. Both buttons go through `answerInvitation`, which also updates the list of
 * invitations in the store.
 */
import { StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useOpenRequests } from '@/app/notices/joinRequests'
import { truncateName } from '@/app/utils/truncateName'
import { lan_str } from '@/i18n'
import { EmptyState, ImageRegistry, Page, Space } from '@/ui'

import { InvitationCard } from './invitationCard'
import { answerInvitation } from './requests'

/**
 * `as const` keeps this a pair, as `colors` requires. A plain array would have the type `string[]`
 * and be rejected.
 */
const WARM = ['#F7A58A', '#F0562F'] as const

/** List of pending invitations to houses, each with buttons to accept or decline it. */
export function HouseInvitationsView({ route }: ScreenProps<'Mine_HouseInviteList'>) {
  // The route's list dates from the moment the banner opened this screen and isn't loaded again
  // here, so cards can change only through this hook.
  const invitations = useOpenRequests(route.params.inviteList)

  return (
    <Page title={lan_str('house_house_invite')} contentStyle={styles.content}>
      {!invitations.length && (
        <EmptyState
          picture={ImageRegistry.customize.mine_empty_house_bg}
          text={lan_str('device_camera_no_found_wifi')}
        />
      )}
      {invitations.map((invitation) => {
        const { reqId, time, grant_username, houseName } = invitation
        return (
          <InvitationCard
            key={reqId}
            time={time}
            message={lan_str('house_invite_one', {
              name1: truncateName(grant_username),
              name2: truncateName(houseName),
            })}
            colors={WARM}
            decoration={ImageRegistry.homeView.home_tileCircle_01}
            buttons={[
              {
                label: lan_str('house_Refuse'),
                isRefusal: true,
                // Nothing waits for the result. The house list reloads once it has the focus
                // again.
                onPress: () => void answerInvitation(invitation, false),
              },
              {
                label: lan_str('house_agree'),
                // Success also starts the five seconds in which `loadFirstHouses` retries an empty
                // list.
                onPress: () => void answerInvitation(invitation, true),
              },
            ]}
          />
        )
      })}
    </Page>
  )
}

const styles = StyleSheet.create({ content: { flexGrow: 1, paddingTop: Space.s } })

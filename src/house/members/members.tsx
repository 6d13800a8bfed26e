/*
 * Shows the current house's members page by page, with the pending requests above them, and lets
 * administrators edit other members. Dialogs and cloud calls sit in the functions before the
 * component; they report what changed, and the component patches the loaded pages with it instead
 * of fetching them again. The store holds a second copy of the members, so successful edits and
 * loads of the first page refresh that too. Events from the platform and a reconnect trigger
 * reloads of requests, members or both.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { NavigationService } from '@/app/navigation'
import { hideApplicationsTo } from '@/app/notices/houseDialogs'
import { answerRequest, useOpenRequests } from '@/app/notices/joinRequests'
import { LoginProcessUtil } from '@/app/sign-in/loginProcess'
import { useAppSelector, useHouse, type HouseMember } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  LargePicture,
  ListPage,
  Space,
  UI,
  useQuery,
  usePages,
  type ModalControl,
  type SwipeAction,
} from '@/ui'

import { Applications } from './applications'
import { MemberRow } from './memberRow'
import {
  ADMINISTRATOR,
  deleteMember,
  isAdministrator,
  isExperienceHouse,
  loadApplications,
  loadMembers,
  MEMBERS_PAGE_SIZE,
  ORDINARY,
  setMemberNick,
  setMemberRole,
  type HouseApplication,
} from './requests'

/**
 * Resolves to just the changed fields, which `update` merges into the row, or to undefined if
 * nothing was saved. An empty title gets a toast; any other falsy answer ends without one. The
 * loading indicator starts after the dialog, so it covers only the request.
 */
async function changeTitle(member: HouseMember): Promise<Partial<HouseMember> | undefined> {
  const title = await UI.askText({ title: lan_str('house_set_title'), maxLength: 12 })
  if (title === '') UI.Toast(lan_str('home_create_partition_name'), 2000, true, 'top')
  if (!title || !(await UI.Loading.during(() => setMemberNick(member.uid, title)))) return undefined
  return { houseNickname: title }
}

/**
 * Switches between the two roles: for a member with role 0 it offers ORDINARY and resolves to `{
 * role: 1 }`, for others it offers ADMINISTRATOR. Has the same signature as `changeTitle`, so
 * `update` can run either.
 */
async function changeRole(member: HouseMember): Promise<Partial<HouseMember> | undefined> {
  const [title, bodyText, role] = isAdministrator(member)
    ? [lan_str('member_set_member'), lan_str('member_set_member_hint'), ORDINARY]
    : [lan_str('member_set_controller'), lan_str('member_set_controller_hint'), ADMINISTRATOR]
  const isSure = await UI.confirm({ title, bodyText })
  if (!isSure || !(await UI.Loading.during(() => setMemberRole(member, role)))) return undefined
  return { role }
}

/**
 * Falsy both when the user declines and when the request fails, so the caller must leave the row
 * in place in either case.
 */
const confirmAndDelete = async (member: HouseMember) =>
  (await UI.confirm({
    title: lan_str('member_delete'),
    bodyText: lan_str('member_delete_hint'),
  })) && UI.Loading.during(() => deleteMember(member))

/** Members of the current house, and pending requests to join it. */
export function MembersView() {
  const { houseId, houseName = '', isAdmin } = useHouse()
  const { uid } = useAppSelector(({ userStore }) => userStore.userinfo)
  // Only selects the text of the empty list; set while the first page loads.
  const [isDemoHouse, setDemoHouse] = useState(false)
  const [shown, setShown] = useState('')
  const picture = useRef<ModalControl>(null)

  /** Reloads the members in the store, from which routines take the names of lock users. */
  const reloadStore = () => void (houseId && LoginProcessUtil.getHouseMembers(houseId))
  // The first page does extra work: it refreshes the store's copy and finds out whether this is
  // the demo house, for which the list stays empty without asking for members. Later pages go
  // straight to `loadMembers`, so the check isn't repeated while scrolling. An undefined result
  // means that loading failed, whereas an empty array means no members.
  async function load(page: number) {
    if (!houseId) {
      UI.Toast(lan_str('verireri_gateway_hint'), 1000, true, 'bottom')
      return []
    }
    if (page > 1) return loadMembers(page)
    reloadStore()
    const isTrial = await isExperienceHouse()
    setDemoHouse(isTrial)
    return isTrial ? [] : loadMembers(page)
  }
  const pages = usePages(load, {
    idOf: (member) => member.uid,
    size: MEMBERS_PAGE_SIZE,
    query: houseId,
  })
  const { change, refresh, refreshInBackground } = pages
  const { data: applied = [], refetch: readApplications } = useQuery(houseId, loadApplications)
  const applications = useOpenRequests(applied)
  // Closes the dialogs of this house's requests, which would cover the same requests on this page.
  // Those of other houses stay, as the page doesn't say which house a request is for.
  useEffect(() => hideApplicationsTo(houseName), [houseName])
  // Memoized because the effect below depends on it: a new function on each render would remove
  // and add the listeners each time.
  const reload = useCallback(() => {
    readApplications()
    refreshInBackground()
  }, [readApplications, refreshInBackground])
  // Reloads when there is a new request or a new member, since other administrators can accept
  // requests too.
  useEffect(() => {
    // A new request changes only the applications. A new member changes both lists, since the
    // accepted request has to go and a row has to appear.
    const listeners = [
      TovikSDKEmitter.addListener('user_newJoinReqToAdmin', readApplications),
      TovikSDKEmitter.addListener('user_newUserJoined', reload),
    ]
    return () => listeners.forEach((listener) => listener.remove())
  }, [reload, readApplications])
  useOnReconnect(reload)

  async function answer(application: HouseApplication, agrees: boolean) {
    const isDone = await answerRequest(application, agrees)
    // Also runs after a failed answer, so that the requests shown follow the cloud and not the
    // button pressed.
    readApplications()
    // Declining adds nobody, so the members are loaded again only after an acceptance.
    if (isDone && agrees) refresh()
  }

  // `edit` is `changeTitle` or `changeRole`; both return a partial member or undefined.
  async function update(member: HouseMember, edit: typeof changeTitle) {
    const changes = await edit(member)
    // An edit without a result may still have changed something: `setMemberRole` returns false if
    // its second attempt fails, although the first one succeeded. Hence the reload, which also
    // runs after a cancelled dialog.
    if (!changes) return refreshInBackground()
    // Replaces just the edited member and keeps the order. With `{ role: 0 }` the row gains the
    // administrator tag and its swipe button offers the opposite change, without a new request.
    change((all) => all.map((one) => (one.uid === member.uid ? { ...one, ...changes } : one)))
    reloadStore()
  }
  async function remove(member: HouseMember) {
    if (!(await confirmAndDelete(member))) return
    change((all) => all.filter((one) => one.uid !== member.uid))
    reloadStore()
  }
  // Used only for administrators and never on their own row, so users can't demote or delete
  // themselves from this page.
  const actionsOn = (member: HouseMember): SwipeAction[] => [
    {
      label: lan_str('house_set_title_3'),
      color: Colors.threeFsColor,
      width: 80,
      onPress: () => void update(member, changeTitle),
    },
    {
      label: `${lan_str('mine_set_is')}\n${lan_str(isAdministrator(member) ? 'member_mine' : 'house_administrator')}`,
      color: Colors.greenGround,
      width: 80,
      onPress: () => void update(member, changeRole),
    },
    { label: lan_str('message_delete'), width: 70, onPress: () => void remove(member) },
  ]

  return (
    <>
      <ListPage
        title={lan_str('member_mine')}
        headerEnd={
          isAdmin && (
            <HeaderButton
              label={lan_str('house_invite_members_2')}
              picture={ImageRegistry.mine.mine_member_add_icon}
              onPress={() => NavigationService.navigate('Mine_HouseInviteMember', { houseId })}
            />
          )
        }
        pages={pages}
        contentContainerStyle={styles.list}
        keyExtractor={(member) => member.uid}
        ListHeaderComponent={
          <Applications
            applications={applications}
            onAnswer={(application, agrees) => void answer(application, agrees)}
          />
        }
        empty={
          <EmptyState
            picture={ImageRegistry.customize.mine_empty_house_bg}
            text={lan_str(
              isDemoHouse ? 'device_mivo_experience_no_member' : 'device_camera_no_found_wifi',
            )}
          />
        }
        renderItem={({ item }) => (
          <MemberRow
            member={item}
            actions={isAdmin && item.uid !== uid ? actionsOn(item) : []}
            onPicture={(avatar) => {
              // One large picture serves all rows, so the tapped avatar is stored before it opens.
              setShown(avatar)
              picture.current?.open()
            }}
          />
        )}
      />
      <LargePicture ref={picture} source={shown ? { uri: shown } : undefined} />
    </>
  )
}

const styles = StyleSheet.create({ list: { paddingTop: Space.m } })

import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'

import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { openAdding } from '@/app/navigation/openAdding'
import {
  confirmDiscardEdits,
  leaveWithoutPrompt,
  NavigationService,
  useIfOnTop,
  useWhenOnTop,
  type ScreenProps,
} from '@/app/navigation'
import { hideNewInviteDialog } from '@/app/notices/houseDialogs'
import { useIsAnswering, useOpenRequests } from '@/app/notices/joinRequests'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store, useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter } from '@/platform/bridge'
import {
  BackButton,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  ListPage,
  SearchBar,
  UI,
  useQuery,
  usePages,
  LoadingView,
  type ModalControl,
} from '@/ui'

import { switchHouse } from '../switchHouse'

import { HouseCard } from './houseCard'
import { HouseSheet } from './houseSheet'
import { InvitationBanner } from './invitationBanner'
import {
  syncCurrentHouse,
  loadFirstHouses,
  loadHouses,
  loadInvitations,
  PAGE_SIZE,
} from './requests'

/** Events that reload the list: somebody else has changed the houses or invitations of the user. */
const reloadEvents = [
  'user_houseDeleted',
  'user_removedFromHouse',
  'user_joinHouseSuccess',
  'user_newInviteJoinHouse',
] as const

const openHome = () => NavigationService.navigate('HomeView')
/**
 * Opens the home screen without the "unsaved changes" prompt, as edits of the previous house can't
 * be saved any more.
 */
const openNewHome = () => leaveWithoutPrompt(openHome)
const currentHouseId = () => store.getState().gwStore.houseInfo.houseId

/** Asks for confirmation, then switches to the house. Returns true if the house was switched. */
async function confirmAndSwitch(house: CloudHouse): Promise<boolean> {
  const isSure = await UI.confirm({
    title: lan_str('house_switch_housing'),
    bodyText: `${lan_str('house_switch_housing_hint')}${house.houseName}`,
  })
  if (!isSure) return false
  return UI.Loading.during(() => switchHouse(house, { waitsForGateway: false }))
}

/** Houses and invitations of the user: switch to a house, manage it, or join another one. */
export function HouseListView({ route, navigation }: ScreenProps<'Mine_HouseList'>) {
  const needBack2Home = route.params?.needBack2Home
  const { houseId } = useHouse()
  const { data: invitedTo = [], refetch: readInvitations } = useQuery('', loadInvitations)
  const invitations = useOpenRequests(invitedTo)
  const [text, setText] = useState('')
  const [searchedName, setSearchedName] = useState('')
  const sheet = useRef<ModalControl>(null)
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()

  const load = async (page: number) => {
    const before = currentHouseId()
    const houses = await (page === 1 && !searchedName
      ? loadFirstHouses()
      : loadHouses(page, searchedName))
    // Skips the sync if the reply is stale: the user switched houses while the request was in
    // flight.
    if (houses && page === 1 && before === currentHouseId()) {
      // `syncCurrentHouse` needs the full list, as search results don't show whether the user has
      // only one house. So during a search, the full list is loaded separately if there is no
      // current house. If there is one, the sync is skipped.
      const all = !searchedName ? houses : before ? undefined : await loadFirstHouses()
      if (all) void syncCurrentHouse(all).then((isNew) => isNew && ifOnTop(openNewHome))
    }
    return houses
  }
  const pages = usePages(load, {
    idOf: (house) => house.houseId,
    size: PAGE_SIZE,
    query: searchedName,
  })
  const { refresh } = pages
  const reload = useCallback(() => {
    readInvitations()
    refresh()
  }, [readInvitations, refresh])
  const isAnswering = useIsAnswering()
  // Hides the invitation pop-up, which would cover the first house in the list.
  useEffect(hideNewInviteDialog, [])
  const isFirst = useRef(true)
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) reload()
      isFirst.current = false
      const listeners = reloadEvents.map((event) => TovikSDKEmitter.addListener(event, reload))
      return () => listeners.forEach((listener) => listener.remove())
    }, [reload]),
  )
  useOnReconnect(() => ifOnTop(reload))
  // The current house has changed, on this screen or elsewhere: updates which house is marked as
  // the current one in the loaded list.
  const [marked, setMarked] = useState(houseId)
  if (marked !== houseId) {
    setMarked(houseId)
    pages.change((all) =>
      all.map((house) => ({ ...house, houseStatus: house.houseId === houseId ? 1 : 0 })),
    )
  }

  useLayoutEffect(() => {
    if (!needBack2Home) return
    navigation.setOptions({
      headerLeft: () => <BackButton onPress={openHome} />,
    })
  }, [navigation, needBack2Home])

  const search = (name: string) => {
    setText(name)
    setSearchedName(name)
  }
  const empty =
    isAnswering || pages.phase === 'refreshing' ? (
      <LoadingView />
    ) : searchedName ? (
      <EmptyState
        picture={ImageRegistry.customize.mine_empty_house_bg}
        text={lan_str('device_camera_no_found_wifi')}
      />
    ) : (
      <EmptyState
        picture={ImageRegistry.customize.mine_empty_house_bg}
        text={`${lan_str('house_no_house')}\n${lan_str('mine_add_house_hint')}`}
        action={{
          label: lan_str('mine_add_house_click'),
          onPress: () => NavigationService.navigate('AddGW_Main', { routeName: 'createHouse' }),
        }}
      />
    )

  return (
    <>
      <ListPage
        title={lan_str('house_house')}
        headerEnd={
          <HeaderButton
            label={lan_str('house_add')}
            onPress={() => openAdding({ onlyGateways: true })}
          />
        }
        pages={{ ...pages, items: pages.items.filter(({ devices }) => devices) }}
        keyExtractor={(house) => house.houseId}
        ListHeaderComponent={
          <>
            <SearchBar
              prompt={lan_str('house_enter_house_name')}
              value={text}
              onChange={setText}
              onSearch={() => setSearchedName(text)}
              onCancel={() => search('')}
            />
            <InvitationBanner invitations={invitations} onAnswered={reload} />
          </>
        }
        empty={invitations.length ? <></> : empty}
        renderItem={({ item }) => (
          <HouseCard
            house={item}
            isCurrent={item.houseId === houseId}
            onSwitch={() =>
              confirmDiscardEdits(
                () => void confirmAndSwitch(item).then((isNew) => isNew && whenOnTop(openNewHome)),
              )
            }
            onSee={() => sheet.current?.open()}
          />
        )}
      />
      <HouseSheet
        ref={sheet}
        devices={pages.items.find((house) => house.houseId === houseId)?.devices}
        onChanged={refresh}
      />
    </>
  )
}

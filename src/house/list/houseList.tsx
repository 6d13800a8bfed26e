import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'

import { useLinkBack } from '@/app/gateway/useLinkBack'
import { openAdding } from '@/app/navigation/openAdding'
import {
  endEdits,
  leaveFreely,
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
  useAnswer,
  usePages,
  Waiting,
  type ModalControl,
} from '@/ui'

import { switchHouse } from '../switchHouse'

import { HouseCard } from './houseCard'
import { HouseSheet } from './houseSheet'
import { InvitationBanner } from './invitationBanner'
import { alignHouse, loadHouses, loadInvitations, PAGE } from './requests'

/** What others do to the user's houses and invitations. */
const news = [
  'user_houseDeleted',
  'user_removedFromHouse',
  'user_joinHouseSuccess',
  'user_newInviteJoinHouse',
] as const

const openHome = () => NavigationService.navigate('HomeView')
/** What was open of the former house can't be saved any more. */
const openNewHome = () => leaveFreely(openHome)
const inUse = () => store.getState().gwStore.houseInfo.houseId

/** True once another house is in use. */
async function askToSwitch(house: CloudHouse): Promise<boolean> {
  const isSure = await UI.confirm({
    title: lan_str('house_switch_housing'),
    bodyText: `${lan_str('house_switch_housing_hint')}${house.houseName}`,
  })
  if (!isSure) return false
  return UI.Loading.during(() => switchHouse(house, { waits: false }))
}

/** Every house that the user belongs to: switch, look, join. */
export function HouseListView({ route, navigation }: ScreenProps<'Mine_HouseList'>) {
  const needBack2Home = route.params?.needBack2Home
  const { houseId } = useHouse()
  const { answer: invitedTo = [], again: readInvitations } = useAnswer('', loadInvitations)
  const invitations = useOpenRequests(invitedTo)
  const [text, setText] = useState('')
  const [wanted, setWanted] = useState('')
  const sheet = useRef<ModalControl>(null)
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()

  const load = async (page: number) => {
    const before = inUse()
    const houses = await loadHouses(page, wanted)
    // The cloud's word is older than a switch that was made since it was asked.
    if (houses && page === 1 && before === inUse()) {
      // Search results tell nothing of the others, one of which may be the only house left.
      const all = !wanted ? houses : before ? undefined : await loadHouses(1)
      if (all) void alignHouse(all).then((isNew) => isNew && ifOnTop(openNewHome))
    }
    return houses
  }
  const pages = usePages(load, { idOf: (house) => house.houseId, size: PAGE, question: wanted })
  const { refresh } = pages
  const readAgain = useCallback(() => {
    readInvitations()
    refresh()
  }, [readInvitations, refresh])
  const isAnswering = useIsAnswering()
  // It would lie over the first house.
  useEffect(hideNewInviteDialog, [])
  const isFirst = useRef(true)
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current) readAgain()
      isFirst.current = false
      const listeners = news.map((event) => TovikSDKEmitter.addListener(event, readAgain))
      return () => listeners.forEach((listener) => listener.remove())
    }, [readAgain]),
  )
  useLinkBack(() => ifOnTop(readAgain))
  // Another house in use changes the marks, wherever it was chosen.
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
    setWanted(name)
  }
  const empty =
    isAnswering || pages.phase === 'refreshing' ? (
      <Waiting />
    ) : wanted ? (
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
        end={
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
              onSearch={() => setWanted(text)}
              onCancel={() => search('')}
            />
            <InvitationBanner invitations={invitations} onAnswered={readAgain} />
          </>
        }
        empty={invitations.length ? <></> : empty}
        renderItem={({ item }) => (
          <HouseCard
            house={item}
            isCurrent={item.houseId === houseId}
            onSwitch={() =>
              endEdits(
                () => void askToSwitch(item).then((isNew) => isNew && whenOnTop(openNewHome)),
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

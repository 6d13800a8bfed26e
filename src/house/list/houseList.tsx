import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useRef, useState } from 'react'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { useAppSelector, useHouse } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'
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
  usePages,
} from '@/ui'

import { switchHouse } from '../switchHouse'

import { HouseCard } from './houseCard'
import { HouseSheet, type HouseSheetControl } from './houseSheet'
import { InvitationBanner } from './invitationBanner'
import { alignHouse, loadHouses, loadInvitations, PAGE, type Invitation } from './requests'

/** What others do to the user's houses and invitations. */
const news = [
  'user_houseDeleted',
  'user_removedFromHouse',
  'user_joinHouseSuccess',
  'user_newInviteJoinHouse',
] as const

async function askToSwitch(house: CloudHouse) {
  const isSure = await UI.confirm({
    title: lan_str('house_switch_housing'),
    bodyText: `${lan_str('house_switch_housing_hint')}${house.houseName}`,
  })
  if (!isSure) return
  AppRunTime.isGetDevlistDone = false
  await UI.Loading.during(() => switchHouse(house))
}

/** Every house that the user belongs to: switch, look, join. */
export function HouseListView({ route, navigation }: ScreenProps<'Mine_HouseList'>) {
  const needBack2Home = route.params?.needBack2Home
  const { houseId } = useHouse()
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const [invitations, setInvitations] = useState<Invitation[]>([])
  const [text, setText] = useState('')
  const [wanted, setWanted] = useState('')
  const sheet = useRef<HouseSheetControl>(null)

  const load = async (page: number) => {
    const houses = await loadHouses(page, wanted)
    if (houses && page === 1 && !wanted) void alignHouse(houses)
    return houses?.filter(({ devices }) => devices)
  }
  const pages = usePages(load, { idOf: (house) => house.houseId, size: PAGE, question: wanted })
  const { refresh } = pages

  const isFirst = useRef(true)
  useFocusEffect(
    useCallback(() => {
      const readInvitations = () =>
        void loadInvitations().then((found) => found && setInvitations(found))
      readInvitations()
      if (!isFirst.current) refresh()
      isFirst.current = false
      const listeners = news.map((event) =>
        TovikSDKEmitter.addListener(event, () => {
          readInvitations()
          refresh()
        }),
      )
      return () => listeners.forEach((listener) => listener.remove())
    }, [refresh]),
  )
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
      headerLeft: () => <BackButton onPress={() => NavigationService.navigate('HomeView')} />,
    })
  }, [navigation, needBack2Home])

  const search = (name: string) => {
    setText(name)
    setWanted(name)
  }
  const empty = wanted ? (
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
            onPress={() => NavigationService.navigate('Device_Add', { language, onlyShowGw: '1' })}
          />
        }
        pages={pages}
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
            <InvitationBanner
              invitations={invitations}
              onAnswered={() => setInvitations([])}
              onJoined={refresh}
            />
          </>
        }
        empty={invitations.length ? <></> : empty}
        renderItem={({ item }) => (
          <HouseCard
            house={item}
            isCurrent={item.houseId === houseId}
            onSwitch={() => void askToSwitch(item)}
            onSee={() => sheet.current?.open(item)}
          />
        )}
      />
      <HouseSheet ref={sheet} onGone={refresh} onRenamed={refresh} />
    </>
  )
}

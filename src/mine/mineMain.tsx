/*
 * Draws the tab with the user's profile on top and the menu cards below it. `cardsOf` builds the
 * menu as data on each render, filtered by build, language and system, and `MineView` turns it
 * into rows and adds the house name and the invitation badge to the entry marked `isHouse`. The
 * profile is loaded for the signed-in `uid` and requested again when the tab gets focus or the
 * connection changes. Until it arrives, empty defaults and the account name from the store fill
 * its place.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { Image, ScrollView, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { config } from '@/app/config'
import { useAppSelector, useHouse } from '@/app/store'
import { captioned, lan_str } from '@/i18n'
import { fixedTexts } from '@/i18n/fixedTexts'
import { openInBrowser } from '@/platform/browser'
import { deviceInfo } from '@/platform/deviceInfo'
import {
  Colors,
  FittingText,
  ImageRegistry,
  LargePicture,
  Pressable,
  Radius,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  RowValue,
  Screen,
  Space,
  Text,
  Type,
  useQuery,
  type ModalControl,
} from '@/ui'

import { loadProfile } from './profile/requests'

/**
 * One row of the menu. `label` also serves as the React key, so it must be unique within its card,
 * and the first label of a card must be unique among the cards.
 */
interface Entry {
  label: string
  icon: ImageSourcePropType
  open(): void
  /**
   * Left out means shown; only an explicit false hides the entry.
   */
  isShown?: boolean
  /**
   * Marks the row that shows the current house and the badge for open invitations.
   */
  isHouse?: boolean
}

const isFeatureBuild = config.partnerId === 'tovik_app'
/**
 * `parseInt` reads the major version only, so '15.4.1' gives 15. The comparison has to be numeric:
 * as strings, '9' would come after '12'.
 */
const hasVoiceShortcuts =
  deviceInfo.systemName === 'iOS' && parseInt(deviceInfo.systemVersion, 10) >= 12

/** Menu entries, one list for each card. */
function cardsOf(isChinese: boolean): Entry[][] {
  const { customize, mine } = ImageRegistry
  const { navigate } = NavigationService
  // Both conditions are needed: Chinese in another build doesn't show these entries, nor does this
  // build in another language.
  const isChineseBuild = isFeatureBuild && isChinese
  const cards: Entry[][] = [
    [
      {
        label: lan_str('house_house'),
        icon: customize.mine_icon_house,
        isHouse: true,
        open: () => navigate('Mine_HouseList'),
      },
      {
        label: lan_str('member_mine'),
        icon: customize.mine_icon_member,
        open: () => navigate('Mine_Members'),
      },
    ],
    [
      {
        label: lan_str('device_mivo_experience'),
        icon: mine.mine_icon_experience,
        isShown: isFeatureBuild,
        open: () => navigate('Device_Add_Test_House', {}),
      },
    ],
    [
      {
        label: lan_str('my_mivo_life'),
        icon: mine.icon_mine_store,
        isShown: isChineseBuild,
        open: () => navigate('JD_Store', {}),
      },
    ],
    [
      {
        label: lan_str('device_authorized_device'),
        icon: mine.icon_mine_oauth,
        open: () => navigate('Mine_OauthManager'),
      },
    ],
    [
      {
        label: fixedTexts.pocketSite,
        icon: mine.icon_mine_mivo_pocket,
        isShown: isChineseBuild && !!config.pocketSite,
        // The entry is hidden when no address is configured, so this is reached only with one.
        // `void` drops the promise, as `open` returns nothing.
        open: () => void openInBrowser(config.pocketSite),
      },
    ],
    [
      {
        label: lan_str('mine_help_and_feedback'),
        icon: customize.mine_icon_feed,
        isShown: isFeatureBuild,
        open: () => navigate('Mine_Feedback'),
      },
      {
        label: lan_str('mine_siri'),
        icon: customize.mine_icon_siri,
        isShown: hasVoiceShortcuts,
        open: () => navigate('Mine_Siri_Center'),
      },
    ],
    [
      {
        label: lan_str('mine_set'),
        icon: customize.mine_icon_setting,
        open: () => navigate('Mine_Setting'),
      },
    ],
  ]
  // Filters the entries first and the cards second, since a card may lose all its entries and
  // would then be drawn as an empty box. In a build other than the feature build, on Android,
  // three cards remain: houses with members, authorized devices, and settings. Where voice
  // shortcuts are available, their card stays, even without the feedback entry.
  return cards
    .map((entries) => entries.filter(({ isShown = true }) => isShown))
    .filter((entries) => entries.length)
}

/** Tab with the user's profile and the menu for houses, help and settings. */
export function MineView({ navigation }: ScreenProps<'Mine'>) {
  const { houseName } = useHouse()
  // Reduced to a boolean, as the badge shows that there are invitations and not how many.
  const isInvited = useAppSelector(({ gwStore }) => gwStore.houseInviteList.length > 0)
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  const isFocused = useIsFocused()
  // Not shown anywhere; it is read so that a change of the connection runs the refetch effect
  // below.
  const isLinked = useAppSelector(({ appState }) => appState.mqttState)
  // Undefined when nobody is signed in, even if `userinfo` still holds a `uid`.
  const uid = useAppSelector(({ userStore }) =>
    userStore.isLoginedIn ? userStore.userinfo.uid : undefined,
  )
  const account = useAppSelector(({ userStore }) => userStore.userinfo.user)
  const { data: profile, hasFailed, refetch } = useQuery(uid, loadProfile)
  // The defaults cover the time before the profile has arrived. `phone` and `email` have none,
  // because the account line skips missing and empty values alike and ends with `account`.
  const { phone, email, nick = '', avatar = '' } = profile ?? {}
  const picture = useRef<ModalControl>(null)

  // Refetches the profile on focus and when the gateway connection changes, unless the first
  // request is still in flight.
  const refetchProfile = useRef(() => {})
  // Has no dependency list, so it runs after each render and the ref holds a function that sees
  // the latest `profile` and `hasFailed`. It must stand before the next effect, as effects run in
  // order and that one calls the ref. A failed request counts as finished, so returning to the tab
  // tries again.
  useEffect(() => {
    refetchProfile.current = () => void ((profile || hasFailed) && refetch())
  })
  // Depends on focus and connection alone. If `profile` were a dependency, each new profile could
  // start the next request.
  useEffect(() => {
    if (isFocused) refetchProfile.current()
  }, [isFocused, isLinked])
  // A layout effect sets the header before the screen is painted, so the default title doesn't
  // flash up. The heading is placed on the left and the centre is left empty.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => null,
      headerLeft: () => (
        <Text role="heading" style={styles.title}>
          {lan_str('mine_personal_center')}
        </Text>
      ),
    })
  }, [navigation])

  // Used for both the small picture and the enlarged one. Without an avatar the button is
  // disabled, so the placeholder can't be enlarged.
  const face = avatar ? { uri: avatar } : ImageRegistry.mine.mine_icon_avatar
  return (
    <Screen style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.card, styles.profile]}>
          <Pressable
            role="button"
            aria-label={lan_str('mine_avatar')}
            disabled={!avatar}
            onPress={() => picture.current?.open()}
          >
            <Image source={face} style={styles.face} />
          </Pressable>
          <Pressable
            role="button"
            style={styles.person}
            onPress={() => NavigationService.navigate('Mine_Info', { nick, avatar })}
          >
            <View style={styles.names}>
              <Text style={styles.nick} numberOfLines={1}>
                {nick}
              </Text>
              <FittingText style={styles.account}>
                {captioned('house_account', phone || email || account)}
              </FittingText>
            </View>
            <RowArrow />
          </Pressable>
        </View>
        {cardsOf(isChinese).map((entries) => (
          <View key={entries[0]?.label} style={styles.card}>
            {entries.map(({ label, icon, isHouse, open }, index) => (
              <Row key={label} style={index === entries.length - 1 && styles.last} onPress={open}>
                <RowIcon source={icon} />
                <RowText>{label}</RowText>
                {isHouse && isInvited && (
                  <View
                    role="img"
                    aria-label={lan_str('house_house_invite')}
                    style={styles.badge}
                  />
                )}
                {isHouse && <RowValue>{houseName || lan_str('house_no_house')}</RowValue>}
                <RowArrow />
              </Row>
            ))}
          </View>
        ))}
      </ScrollView>
      <LargePicture ref={picture} source={face} />
    </Screen>
  )
}

/**
 * `last` removes the line under the final row of a card; the row is found after filtering, so
 * hidden entries don't matter. `overflow: 'hidden'` clips the rows to the round corners of the
 * card.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.grayBgColor },
  title: { ...Type.room, marginHorizontal: Space.l },
  content: { gap: Space.m, padding: Space.m, paddingBottom: Space.xl },
  card: { borderRadius: Radius.card, backgroundColor: Colors.white, overflow: 'hidden' },
  profile: { flexDirection: 'row', alignItems: 'center', padding: Space.l, gap: Space.l },
  face: { width: 60, height: 60, borderRadius: Radius.tile },
  person: { flex: 1, minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: Space.s },
  names: { flex: 1, alignItems: 'flex-start' },
  nick: Type.title,
  account: { ...Type.hint, marginTop: Space.xs, color: Colors.threeFsColor },
  last: { borderBottomWidth: 0 },
  badge: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.red },
})

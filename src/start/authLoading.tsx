/*
 * Bridges the time between launch and the first real screen. Before the first paint, it starts
 * loading the root stacks and sets the language; then it reports to the platform that the app is
 * loaded and reads from storage whether this is a first start. That answer decides whether the
 * introduction covers the splash, and is passed on to `leaveStartScreen`. The introduction leaves
 * by itself: a tap on its last page records that it was seen and opens the sign-in screens.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { ActivityIndicator, Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'

import { lan_str, listText } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { preferredLanguages } from '@/platform/language'
import { storage } from '@/platform/storage'
import { Colors } from '@/ui/colors'
import { Directed } from '@/ui/directed'
import { useFrame } from '@/ui/frame'
import { customize } from '@/ui/pictures/customize'
import { Text } from '@/ui/text'

import { appActions } from '@/app/actions'
import { NavigationService } from '@/app/navigation/navigationService'
import { store } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { languageCodeOf } from '@/app/utils/languageCode'

import { leaveStartScreen } from '@/app/sign-in/startRoute'

import { Splash } from './splash'

const LATER = 1000
/**
 * Storage key, to be kept as it is spelled: under another key, the introduction would appear again
 * on devices that have already stored 'false'.
 */
const FIRST_START = 'first_install_showIntruduce'

/**
 * The pictures are functions, so `customize` is read when a page renders and not when the module
 * loads.
 */
const pages = [
  { title: 'introduction_home', picture: () => customize.introduce_1_cn },
  { title: 'introduction_scenes', picture: () => customize.introduce_2_cn },
  { title: 'introduction_security', picture: () => customize.introduce_3_cn, isDark: true },
] as const

/**
 * Size of the introduction pictures, and the y positions at which the pictures leave room for the
 * title and the button.
 */
const [WIDTH, HEIGHT, TITLE, BUTTON] = [440, 952, 145, 728]

/**
 * Anything but 'false' counts as a first start, also a missing value. If reading fails, the answer
 * is no, so a storage error doesn't bring the introduction back.
 */
const isFirstStart = () =>
  storage.get(FIRST_START).then(
    (value) => value !== 'false',
    () => false,
  )

/**
 * Preloads the code of the root stack that is shown next, and a little later the code of the other
 * one, so that the user doesn't have to wait for it.
 */
async function fetchBranches(isSignedIn: boolean) {
  // Awaited before the pause, so that the second root stack doesn't compete with the one that the
  // user sees next.
  await NavigationService.prepare(isSignedIn ? 'Main' : 'Login')
  await awaitSleep(LATER)
  await NavigationService.prepare(isSignedIn ? 'Login' : 'Main')
}

/** Three introduction pages for new users; a tap opens the next one. */
function Introduction() {
  const { width, height } = useFrame()
  // The larger ratio makes the picture cover the frame, the same way as `resizeMode="cover"` does,
  // so that texts placed with it match the picture.
  const scale = Math.max(width / WIDTH, height / HEIGHT)
  // Converts a y position in the picture to one in the frame, measured from the centre because the
  // picture is cropped evenly on both sides. In a frame of 880 x 952 the scale is 2: the title at
  // 145 lands at 476 - 331 * 2 = -186 and is held at 24, and the button at 728 lands at 980 and is
  // held at 952 - 72 = 880.
  const placeOf = (y: number) => height / 2 + (y - HEIGHT / 2) * scale
  const pager = useRef<ScrollView>(null)

  function next(page: number) {
    // A tap on page 0 scrolls to x = width, the start of page 1; the last page falls through to
    // the end of the introduction.
    if (page < pages.length - 1) {
      pager.current?.scrollTo({ x: (page + 1) * width })
      return
    }
    // Stored only at the end, so a user who quits halfway sees the introduction again at the next
    // start.
    void storage.set(FIRST_START, 'false')
    NavigationService.navigate('Login')
  }

  return (
    // The pages run from left to right in every language.
    <Directed to="ltr" style={StyleSheet.absoluteFill}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
      >
        {pages.map(({ title, picture, ...page }, index) => (
          <Pressable
            key={index}
            role="button"
            aria-label={listText([
              lan_str(title),
              `${lan_str('smart_next_step')} (${index + 1}/${pages.length})`,
            ])}
            testID={`introduction_${index + 1}`}
            onPress={() => next(index)}
          >
            <Image source={picture()} style={{ width, height }} resizeMode="cover" />
            <Text
              style={[
                styles.title,
                { top: Math.max(24, placeOf(TITLE)), fontSize: 34 * scale },
                'isDark' in page && styles.onDark,
              ]}
            >
              {lan_str(title)}
            </Text>
            {index === pages.length - 1 && (
              <Text style={[styles.start, { top: Math.min(placeOf(BUTTON), height - 72) }]}>
                {lan_str('experience_gateway_start')}
              </Text>
            )}
          </Pressable>
        ))}
      </ScrollView>
    </Directed>
  )
}

/**
 * Splash screen, shown until the app knows which screen to open first. On the first start, shows
 * the introduction.
 */
export function AuthLoadingView() {
  // False until storage has answered, so that the introduction doesn't flash up for users who have
  // seen it.
  const [isIntroducing, setIntroducing] = useState(false)
  const [isWaiting, setWaiting] = useState(false)

  // Layout effects run before the effect below, so loading has begun by the time
  // `leaveStartScreen` is called.
  useLayoutEffect(() => {
    void fetchBranches(store.getState().userStore.isLoginedIn)
    // Falls back to 'en' if the platform reports no language.
    store.dispatch(appActions.get_cur_language(languageCodeOf(preferredLanguages()[0] ?? 'en')))
  }, [])

  useEffect(() => {
    TovikSDKManager.appIsLoaded()
    void isFirstStart().then((isFirst) => {
      setIntroducing(isFirst)
      // Called on a first start too, with false as its first argument. The connecting note appears
      // only if the callback is called.
      void leaveStartScreen(!isFirst, () => setWaiting(true))
    })
  }, [])

  // The introduction comes last and fills the splash, so it covers the connecting note if both are
  // shown.
  return (
    <Splash>
      {isWaiting && (
        <View role="status" style={styles.waiting}>
          <ActivityIndicator color={Colors.dark} />
          <Text style={styles.text}>{lan_str('sub_gw_connecting')}</Text>
        </View>
      )}
      {isIntroducing && <Introduction />}
    </Splash>
  )
}

/**
 * `overflow: 'hidden'` in `start` is needed for iOS to clip the background of a text to its
 * rounded corners.
 */
const styles = StyleSheet.create({
  title: {
    position: 'absolute',
    left: 32,
    right: 32,
    color: '#1C4F3D',
    fontWeight: '700',
    textAlign: 'center',
  },
  onDark: { color: Colors.white },
  start: {
    position: 'absolute',
    alignSelf: 'center',
    overflow: 'hidden',
    borderRadius: 24,
    paddingHorizontal: 40,
    paddingVertical: 12,
    color: Colors.white,
    backgroundColor: Colors.greenGround,
    fontSize: 18,
    fontWeight: '600',
    textAlign: 'center',
  },
  waiting: { position: 'absolute', bottom: '8%', alignSelf: 'center', gap: 12 },
  text: { color: Colors.dark, fontSize: 15, textAlign: 'center' },
})

/*
 * Draws one member as a swipeable row with picture, nickname, account and title in the house. The
 * row keeps no state and changes nothing itself: the parent supplies the swipe buttons and
 * receives taps on the picture. Missing data has fallbacks: the account names the swipe row if
 * there is no nickname, a placeholder replaces the avatar, and a "no name" text stands in for the
 * title.
 */
import { Image, StyleSheet, View } from 'react-native'

import { type HouseMember } from '@/app/store'
import { truncateName } from '@/app/utils/truncateName'
import { captioned, lan_str } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  Pressable,
  Radius,
  Row,
  Space,
  SwipeRow,
  Text,
  Type,
  type SwipeAction,
} from '@/ui'

import { isAdministrator } from './requests'

/**
 * Passed to `truncateName` for the nickname; `numberOfLines` still cuts the line if the result is
 * too wide for the screen.
 */
const LONGEST_NAME = 15

interface MemberRowProps {
  member: HouseMember
  /** Buttons that a swipe reveals. If there are none, the row can't be swiped. */
  actions: SwipeAction[]
  /**
   * Called only with a non-empty avatar: without one the picture is disabled, and the handler
   * checks again, which also narrows the type to a string.
   */
  onPicture(avatar: string): void
}

export function MemberRow({ member, actions, onPicture }: MemberRowProps) {
  const { nickname, username, avatar, houseNickname } = member
  return (
    <SwipeRow name={nickname || username} actions={actions}>
      <Row style={styles.row}>
        <Pressable
          role="button"
          aria-label={lan_str('mine_avatar')}
          disabled={!avatar}
          onPress={() => avatar && onPicture(avatar)}
        >
          <Image
            source={avatar ? { uri: avatar } : ImageRegistry.mine.mine_icon_avatar}
            style={styles.picture}
          />
        </Pressable>
        <View style={styles.texts}>
          <View style={styles.first}>
            <Text style={styles.name} numberOfLines={1}>
              {captioned('mine_nickname', truncateName(nickname, LONGEST_NAME))}
            </Text>
            {isAdministrator(member) && (
              <Text style={styles.tag}>{lan_str('house_administrator')}</Text>
            )}
          </View>
          <Text style={styles.detail} numberOfLines={1}>
            {captioned('house_account', username)}
          </Text>
          <Text style={styles.detail} numberOfLines={1}>
            {captioned('house_character_1', houseNickname || lan_str('mine_no_name'))}
          </Text>
        </View>
      </Row>
    </SwipeRow>
  )
}

/**
 * In the first line the name may shrink and the administrator tag may not, so a long name gives
 * way and the tag stays readable.
 */
const styles = StyleSheet.create({
  row: { minHeight: 80, backgroundColor: Colors.white },
  picture: { width: 54, height: 54, borderRadius: Radius.tile },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2, paddingVertical: Space.s },
  first: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: Space.s },
  name: { ...Type.body, flexShrink: 1, fontWeight: '600' },
  tag: {
    flexShrink: 0,
    ...Type.small,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: Radius.pill,
    color: Colors.white,
    backgroundColor: Colors.greenGround,
    overflow: 'hidden',
  },
  detail: { ...Type.hint, color: Colors.threeFsColor },
})

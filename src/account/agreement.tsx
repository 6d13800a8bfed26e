/*
 * Lets the user agree to the legal statements and read them first. `Agreement` keeps no state: the
 * parent form holds `isAgreed` and updates it through `onChange`. The links lie in a text beside
 * the checkbox, so opening a statement doesn't tick it.
 */
import { StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Checkbox, Colors, Text, Type, UI } from '@/ui'

import { type Statement } from './disclaimer'

/**
 * Translation key of each statement's title. The keys of this object are also the values that the
 * Disclaimer screen receives as `type`.
 */
const names = { User: 'registered_user_service', Privacy: 'registered_privacy' } as const

interface StatementLinkProps {
  statement: Statement
  onPress?(): void
}

/** Text link that opens a legal statement, for use within a sentence. */
export const StatementLink = ({ statement, onPress }: StatementLinkProps) => (
  <Text
    role="link"
    style={styles.link}
    onPress={() => {
      // Runs before the navigation, so the caller's own work starts while its screen is still in
      // front.
      onPress?.()
      NavigationService.navigate('Disclaimer', { type: statement })
    }}
  >
    {lan_str(names[statement])}
  </Text>
)

interface AgreementProps {
  isAgreed: boolean
  onChange(isAgreed: boolean): void
}

/**
 * Checkbox to agree to the legal statements. Users have to tick it before they can register, or
 * sign in with a password.
 */
export function Agreement({ isAgreed, onChange }: AgreementProps) {
  return (
    <View style={styles.row}>
      <Checkbox value={isAgreed} onValueChange={onChange} label={lan_str('home_read_agree')} />
      <Text style={styles.text} numberOfLines={3}>
        {lan_str('home_read_agree')}
        <StatementLink statement="User" />
        {lan_str('Information_protection_guide_2')}
        <StatementLink statement="Privacy" />
      </Text>
    </View>
  )
}

/**
 * Joins translated fragments into one sentence, naming the statements in the same order as
 * `Agreement`. A changed translation of a shared fragment affects both texts.
 */
export const showAgreementRequired = () =>
  UI.Toast(
    lan_str('login_code_2') +
      lan_str('registered_user_service') +
      lan_str('Information_protection_guide_2') +
      lan_str('registered_privacy'),
    1000,
  )

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginStart: -13, marginVertical: 10 },
  text: { ...Type.hint, flex: 1, color: Colors.threeFsColor, lineHeight: 19 },
  link: { color: Colors.greenText },
})

import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'

import { Picture } from './picture'
import { Colors } from './colors'
import { ImageRegistry } from './pictures'
import { Pressable } from './pressable'
import { Height, Radius, Space, Type } from './sizes'
import { Text } from './text'
import { TextField } from './textField'

interface SearchBarProps {
  prompt: string
  value: string
  autoFocus?: boolean
  onChange(text: string): void
  /**
   * Called when the user presses the return key. Only for searches in the cloud; local searches run
   * whenever the text changes.
   */
  onSearch?(): void
  /**
   * Called by the cancel button. The button is visible while there is a text, or always if it
   * leaves the page (`leadsAway`).
   */
  onCancel?(): void
  leadsAway?: boolean
}

/** Search field, with an optional cancel button. */
export const SearchBar = (props: SearchBarProps) => {
  const { prompt, value, autoFocus, onChange, onSearch, onCancel, leadsAway } = props
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Picture source={ImageRegistry.customize.icon_search} style={styles.glass} />
        <TextField
          isInRow
          autoFocus={autoFocus}
          placeholder={prompt}
          value={value}
          returnKeyType={onSearch ? 'search' : 'done'}
          onChangeText={onChange}
          onSubmitEditing={onSearch}
        />
      </View>
      {onCancel && (leadsAway || !!value) && (
        <Pressable role="button" style={styles.cancel} onPress={onCancel}>
          <Text style={styles.cancelText}>{lan_str('app_cancel')}</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', padding: Space.m },
  field: {
    flex: 1,
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    borderRadius: Radius.pill,
    paddingHorizontal: Space.m,
    backgroundColor: Colors.white,
  },
  glass: { width: 18, height: 18 },
  cancel: { minHeight: Height.touch, justifyContent: 'center', paddingStart: Space.m },
  cancelText: { ...Type.row, color: Colors.greenText },
})

import { Image, Pressable, StyleSheet, type ViewStyle } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Height, ImageRegistry, Radius, Space, Text, TextField, Type } from '@/ui'

const Glass = () => <Image source={ImageRegistry.customize.icon_search} style={styles.glass} />

/** Looks like the field that it leads to. */
export const SearchField = ({ onPress }: { onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('device_search_name')}
    style={styles.field}
    onPress={onPress}
  >
    <Glass />
    <Text style={styles.prompt} numberOfLines={1}>
      {lan_str('device_search_name')}
    </Text>
  </Pressable>
)

interface SearchInputProps {
  value: string
  onChange(text: string): void
}

export const SearchInput = ({ value, onChange }: SearchInputProps) => (
  <Pressable accessible={false} tabIndex={-1} style={styles.field}>
    <Glass />
    <TextField
      isInRow
      autoFocus
      placeholder={lan_str('device_search_name')}
      value={value}
      onChangeText={onChange}
    />
  </Pressable>
)

const field: ViewStyle = {
  flex: 1,
  minHeight: Height.touch,
  flexDirection: 'row',
  alignItems: 'center',
  gap: Space.s,
  borderRadius: Radius.pill,
  paddingHorizontal: Space.m,
  backgroundColor: Colors.grayBgColor,
}

const styles = StyleSheet.create({
  field,
  glass: { width: 18, height: 18 },
  prompt: { ...Type.body, flex: 1, color: Colors.placeHolderColor },
})

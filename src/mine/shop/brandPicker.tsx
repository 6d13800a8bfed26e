/*
 * Draws a bar with the current brand's name and, while it is open, a panel with a radio button for
 * each brand and one for all brands. Only the open state is kept here. The selection belongs to
 * the parent: a press calls `onChoose`, and the new brand is marked once it comes back as
 * `chosen`.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { shopTexts } from '@/i18n/fixedTexts'
import { Colors, Height, ImageRegistry, Pressable, Radius, Shadow, Space, Text, Type } from '@/ui'

import { type StoreBrand } from './requests'

interface BrandPickerProps {
  brands: StoreBrand[]
  /** `undefined`: all brands. */
  chosen?: StoreBrand
  /**
   * Gets `undefined` for the entry that stands for all brands. It is also called for the brand
   * that is already chosen, so the parent decides what a repeated press means.
   */
  onChoose(brand?: StoreBrand): void
}

/**
 * Dropdown to filter the product list by brand. It stays open after a selection, so that the user
 * can look through several brands.
 */
export function BrandPicker({ brands, chosen, onChoose }: BrandPickerProps) {
  const [isOpen, setOpen] = useState(false)
  const { catogory_select_up, catogory_select_down } = ImageRegistry.JDStore
  // The leading `undefined` is the entry for all brands: three brands give four radio buttons, and
  // an empty list still gives one.
  const all: (StoreBrand | undefined)[] = [undefined, ...brands]

  return (
    <>
      {isOpen && <Pressable tabIndex={-1} style={styles.outside} onPress={() => setOpen(false)} />}
      <View style={styles.picker}>
        <Pressable
          role="button"
          aria-expanded={isOpen}
          style={styles.label}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={styles.labelText}>{chosen?.brandName ?? shopTexts.allBrands}</Text>
          <Image
            source={isOpen ? catogory_select_up : catogory_select_down}
            style={styles.arrow}
            resizeMode="contain"
          />
        </Pressable>
        {isOpen && (
          <View role="radiogroup" style={styles.panel}>
            {all.map((brand) => {
              // Compares ids rather than objects, so the mark survives a reload that creates new
              // brand objects. If nothing is chosen, both sides are `undefined` for the first
              // entry, which marks "all brands".
              const isChosen = brand?.brandId === chosen?.brandId
              return (
                <View key={brand?.brandId ?? ''} style={styles.place}>
                  <Pressable
                    role="radio"
                    aria-checked={isChosen}
                    style={[styles.brand, isChosen && styles.chosen]}
                    onPress={() => onChoose(brand)}
                  >
                    <Text
                      numberOfLines={1}
                      style={[styles.brandText, isChosen && styles.chosenText]}
                    >
                      {brand?.brandName ?? shopTexts.allBrands}
                    </Text>
                  </Pressable>
                </View>
              )
            })}
          </View>
        )}
      </View>
    </>
  )
}

/**
 * `picker` lies above `outside`, so presses on the label and the panel still reach them, while a
 * press beside them closes the panel. The panel is positioned absolutely, just below the label, so
 * it covers the content underneath instead of pushing it down. Places of 25% give four brands per
 * row.
 */
const styles = StyleSheet.create({
  outside: { ...StyleSheet.absoluteFill, zIndex: 1 },
  picker: { zIndex: 2, backgroundColor: Colors.white },
  label: {
    height: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
  },
  labelText: Type.row,
  arrow: { width: 12, height: 12 },
  panel: {
    ...Shadow.menu,
    position: 'absolute',
    top: Height.touch,
    left: 0,
    right: 0,
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: Space.s,
    backgroundColor: Colors.white,
  },
  place: { width: '25%', padding: Space.xs },
  brand: {
    height: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.xs,
    borderRadius: Radius.tile,
    backgroundColor: 'rgba(244, 51, 60, 0.08)',
  },
  chosen: { backgroundColor: Colors.red },
  brandText: { ...Type.hint, color: Colors.red },
  chosenText: { color: Colors.white },
})

import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Colors } from '../colors'
import { Directed } from '../directed'
import { Space, Type } from '../sizes'
import { Text } from '../text'

import { Wheel } from './wheel'

const ROW_HEIGHT = 35

export interface ZMScrollPickViewProps {
  /** The wheels, each with the labels of its rows. */
  dataArray: (string | number)[][]
  /** Index of the selected row in each wheel. */
  selectValue: number[]
  onChanged?(change: { col: number; row: number }): void
  /** Unit of each wheel, shown beside its middle row. */
  units?: string[]
  /** Accessibility labels of the wheels; default: their units. */
  labels?: string[]
  /**
   * Reverses the order of the wheels in RTL. Don't set this for times, which are written from left
   * to right in every language.
   */
  isInReadingOrder?: boolean
  rowHeight?: number
  /** False if the wheels can't be scrolled; taps and keys still turn them. */
  scrollEnabled?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Wheels side by side. `onChanged` is called when the user stops a wheel on another row: `col` is
 * the index of the wheel, `row` that of the row.
 */
export const ZMScrollPickView = ({
  dataArray,
  selectValue,
  onChanged,
  units = [],
  labels = units,
  isInReadingOrder,
  rowHeight = ROW_HEIGHT,
  scrollEnabled,
  style,
}: ZMScrollPickViewProps) => (
  <Directed to={isInReadingOrder ? undefined : 'ltr'} style={[styles.wheels, style]}>
    <View style={[styles.band, { height: rowHeight, marginTop: -rowHeight / 2 }]} />
    {dataArray.map((rows, col) => (
      <Directed key={col} to="ltr" style={styles.wheel}>
        <Wheel
          rows={rows}
          selected={selectValue[col] ?? 0}
          rowHeight={rowHeight}
          label={labels[col]}
          hasUnit={!!units[col]}
          scrollEnabled={scrollEnabled}
          onChange={(row) => onChanged?.({ col, row })}
        />
        {!!units[col] && (
          <View style={styles.unitPlace}>
            <Text style={styles.unit} numberOfLines={2}>
              {units[col]}
            </Text>
          </View>
        )}
      </Directed>
    ))}
  </Directed>
)

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row' },
  wheel: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  band: {
    position: 'absolute',
    top: '50%',
    left: 8,
    right: 8,
    borderRadius: Space.s,
    backgroundColor: Colors.grayBgColor,
  },
  unitPlace: {
    position: 'absolute',
    left: '50%',
    right: 0,
    paddingLeft: Space.xs,
    pointerEvents: 'none',
  },
  unit: { color: Colors.greenText, fontSize: Type.hint.fontSize, textAlign: 'left' },
})

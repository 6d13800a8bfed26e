import { useId, useRef, useState } from 'react'
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

import { Colors } from '../colors'
import { Directed } from '../directed'
import { Gradient } from '../gradient'
import { Type } from '../sizes'
import { Text } from '../text'

import { smoothLine, type Point } from './curve'

/** Width of a chart with many labels. It is wider than any phone, so the chart scrolls horizontally. */
const MAX_WIDTH = 960
/**
 * Maximum width of a column, for charts with few columns, as in the first hours of a day. It is
 * less than the width of any phone, so that the value in the middle of the last column is in view.
 */
const MAX_SLOT = 320
const WIDEST_BAR = 24
/**
 * Gradient over the left edge, as a hint that the chart scrolls; white like the cards and panels
 * around it.
 */
const SCROLL_HINT = ['#ffffff', '#ffffff00'] as const
/** Size of a value's label, its distance from the point, and the approximate width of one character. */
const VALUE = { width: 80, height: 16, gap: 6, character: 9 }

export interface ChartSeries {
  kind: 'line' | 'bars'
  color: string
  /** One value for each label of the x-axis; `undefined` where the value is unknown. */
  values: readonly (number | undefined)[]
  /** Formats a value, for the selected point and for screen readers. */
  text?(value: number): string
  /** Shows a value below its point instead of above it, where it would cover another line. */
  isTextBelow?: boolean
  /** Shades the area under the line. */
  isFilled?: boolean
}

interface ChartProps {
  /** Accessibility label of the chart. */
  label: string
  /** Labels of the x-axis: hours, days or months, oldest first. */
  labels: readonly string[]
  /** Empty while the values are loading. */
  series: readonly ChartSeries[]
  height: number
  /** Computes the range of the y-axis from the lowest and the highest value. */
  bounds(lowest: number, highest: number): [bottom: number, top: number]
}

const textOf = ({ text = String }: ChartSeries, value: number | undefined) =>
  value === undefined ? '' : text(value)

/**
 * Horizontal centre of a value's label: over its point, but moved inwards where the edge of the
 * chart would cut it off.
 */
function labelCentre(text: string, x: number, width: number) {
  const half = (text.length * VALUE.character) / 2
  return Math.min(Math.max(x, half), width - half)
}

const isKnown = (value: number | undefined) => value !== undefined

/** In browsers the left and right arrow keys select the previous and the next column. */
function selectByArrowKey(event: KeyboardEvent) {
  const column = event.target as HTMLElement
  const next = {
    ArrowLeft: column.previousElementSibling,
    ArrowRight: column.nextElementSibling,
  }[event.key] as HTMLElement | null | undefined
  // Alt+Left is the browser's "back", on a Mac Command+Left.
  if (!next || event.altKey || event.metaKey) return
  event.preventDefault()
  next.focus()
  next.click()
}

/**
 * Line and bar chart of values over time, from left to right also in RTL. It opens scrolled to its
 * latest column and shows the values of that column as numbers; a tap on another column shows the
 * values of that one.
 */
export function Chart({ label, labels, series, height, bounds }: ChartProps) {
  const scroll = useRef<ScrollView>(null)
  const [tapped, setTapped] = useState<number>()
  const latest = Math.max(...series.map(({ values }) => values.findLastIndex(isKnown)))
  const chosen = tapped ?? (latest < 0 ? undefined : latest)

  const slot = Math.min(MAX_SLOT, MAX_WIDTH / Math.max(1, labels.length))
  const width = slot * Math.max(1, labels.length)
  const known = series.flatMap(({ values }) => values.filter(isKnown))
  const [bottom, top] = bounds(Math.min(...known), Math.max(...known))
  const pointOf = (value: number, index: number): Point => [
    (index + 0.5) * slot,
    height * (1 - (value - bottom) / (top - bottom)),
  ]
  const isChosen = (index: number) => index === chosen

  return (
    <Directed to="ltr" role="group" aria-label={label}>
      <ScrollView
        ref={scroll}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
      >
        <View style={{ width, height }}>
          <Svg width={width} height={height} style={styles.drawing}>
            {labels.map((_, index) => (
              <Rect
                key={index}
                x={index * slot}
                width={slot}
                height={height}
                fill={index % 2 ? Colors.white : Colors.grayBgColor}
              />
            ))}
            {series.map((drawn, index) => {
              const Marks = drawn.kind === 'line' ? Line : Bars
              return (
                <Marks
                  key={index}
                  series={drawn}
                  points={drawn.values.map((value, index) =>
                    value === undefined ? undefined : pointOf(value, index),
                  )}
                  slot={slot}
                  height={height}
                  isChosen={isChosen}
                />
              )
            })}
          </Svg>
          <View
            style={styles.columns}
            {...(Platform.OS === 'web' && ({ onKeyDown: selectByArrowKey } as object))}
          >
            {labels.map((name, index) => (
              <Pressable
                key={index}
                role="button"
                aria-label={[name, ...series.map((one) => textOf(one, one.values[index]))].join(
                  ' ',
                )}
                aria-pressed={isChosen(index)}
                tabIndex={index === (chosen ?? labels.length - 1) ? 0 : -1}
                style={styles.column}
                onPress={() => setTapped(index)}
              >
                <Text style={styles.label}>{name}</Text>
              </Pressable>
            ))}
          </View>
          {chosen !== undefined &&
            series.map((one, index) => {
              const value = one.values[chosen]
              if (value === undefined) return null
              const [x, y] = pointOf(value, chosen)
              const shift = one.isTextBelow ? VALUE.gap : -VALUE.gap - VALUE.height
              const text = textOf(one, value)
              return (
                <View
                  key={index}
                  aria-hidden
                  style={[
                    styles.valuePlace,
                    { left: labelCentre(text, x, width) - VALUE.width / 2, top: y + shift },
                  ]}
                >
                  <Text style={styles.value}>{text}</Text>
                </View>
              )
            })}
        </View>
      </ScrollView>
      <Gradient colours={SCROLL_HINT} style={styles.fade} />
      {!!series.length && !known.length && <Text style={styles.nothing}>--</Text>}
    </Directed>
  )
}

interface MarksProps {
  series: ChartSeries
  points: readonly (Point | undefined)[]
  slot: number
  height: number
  isChosen(index: number): boolean
}

function Line({ series: { color, isFilled }, points, height, isChosen }: MarksProps) {
  const shade = useId()
  const known = points.filter((point) => !!point)
  const [first, last] = [known[0], known.at(-1)]
  if (!first || !last) return null
  const line = smoothLine(known)
  return (
    <>
      {isFilled && (
        <>
          <Defs>
            <LinearGradient id={shade} x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0" stopColor={color} stopOpacity={0.3} />
              <Stop offset="1" stopColor={color} stopOpacity={0.05} />
            </LinearGradient>
          </Defs>
          <Path d={`${line}V${height}H${first[0]}Z`} fill={`url(#${shade})`} />
        </>
      )}
      <Path d={line} stroke={color} strokeWidth={2} fill="none" />
      {points.map(
        (point, index) =>
          point && (
            <Circle
              key={index}
              cx={point[0]}
              cy={point[1]}
              r={isChosen(index) ? 5 : 3}
              fill={isChosen(index) ? color : Colors.white}
              stroke={color}
              strokeWidth={1.5}
            />
          ),
      )}
    </>
  )
}

function Bars({ series: { color }, points, slot, height, isChosen }: MarksProps) {
  const width = Math.min(WIDEST_BAR, slot * 0.6)
  return points.map(
    (point, index) =>
      point && (
        <Rect
          key={index}
          x={point[0] - width / 2}
          y={point[1]}
          width={width}
          height={height - point[1]}
          rx={3}
          fill={color}
          fillOpacity={isChosen(index) ? 1 : 0.6}
        />
      ),
  )
}

const styles = StyleSheet.create({
  drawing: { position: 'absolute' },
  fade: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 16, pointerEvents: 'none' },
  columns: { flex: 1, flexDirection: 'row' },
  column: { flex: 1, paddingTop: 4 },
  label: { ...Type.tiny, color: Colors.faintText, textAlign: 'center' },
  valuePlace: { position: 'absolute', width: VALUE.width, pointerEvents: 'none' },
  value: { ...Type.small, lineHeight: VALUE.height, fontWeight: '600', textAlign: 'center' },
  nothing: {
    position: 'absolute',
    top: '45%',
    alignSelf: 'center',
    color: Colors.faintText,
    pointerEvents: 'none',
  },
})

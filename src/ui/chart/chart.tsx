import { useId, useRef, useState } from 'react'
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

import { Colors } from '../colors'
import { Directed } from '../directed'
import { Gradient } from '../gradient'
import { Type } from '../sizes'
import { Text } from '../text'

import { smoothLine, type Point } from './curve'

/** Wider than any phone: the chart is moved sideways. */
const MAX_WIDTH = 960
/** Narrower than any phone: the middle of the last slot is in sight, also of the first hour of a day. */
const MAX_SLOT = 320
const WIDEST_BAR = 24
/** Cards and panels are white: what goes on to the left fades into them. */
const SCROLL_HINT = ['#ffffff', '#ffffff00'] as const
/** Room for a value above or below its point, and about that of one of its characters. */
const VALUE = { width: 80, height: 16, gap: 6, character: 7 }

export interface ChartSeries {
  kind: 'line' | 'bars'
  color: string
  /** One for each label. */
  values: readonly (number | undefined)[]
  /** How a value is told when its place is chosen. */
  text?(value: number): string
  /** The line's value stands under its point, out of the way of another line above. */
  isTextBelow?: boolean
  /** The area under the line is shaded. */
  isFilled?: boolean
}

interface ChartProps {
  /** What the chart shows, for those who can't see it. */
  label: string
  /** The hours, days or months, oldest first. */
  labels: readonly string[]
  /** Empty while the values are on their way. */
  series: readonly ChartSeries[]
  height: number
  /** The ends of the upright axis, by the lowest and the highest value. */
  bounds(lowest: number, highest: number): [bottom: number, top: number]
}

const textOf = ({ text = String }: ChartSeries, value: number | undefined) =>
  value === undefined ? '' : text(value)

/** A value stands over its point, or beside it where either end of the chart would cut it. */
function labelCentre(text: string, x: number, width: number) {
  const half = (text.length * VALUE.character) / 2
  return Math.min(Math.max(x, half), width - half)
}

const isKnown = (value: number | undefined) => value !== undefined

/** Arrow keys walk from place to place. */
function selectByArrowKey(event: KeyboardEvent) {
  const place = event.target as HTMLElement
  const next = {
    ArrowLeft: place.previousElementSibling,
    ArrowRight: place.nextElementSibling,
  }[event.key] as HTMLElement | null | undefined
  if (!next) return
  event.preventDefault()
  next.focus()
  next.click()
}

/**
 * Values over time as lines or bars. It opens on the latest ones and tells them; a tap tells those of another place.
 * Time runs from left to right in every language.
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
  const pointOf = (value: number, place: number): Point => [
    (place + 0.5) * slot,
    height * (1 - (value - bottom) / (top - bottom)),
  ]
  const isChosen = (place: number) => place === chosen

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
            {labels.map((_, place) => (
              <Rect
                key={place}
                x={place * slot}
                width={slot}
                height={height}
                fill={place % 2 ? Colors.white : Colors.grayBgColor}
              />
            ))}
            {series.map((drawn, index) => {
              const Marks = drawn.kind === 'line' ? Line : Bars
              return (
                <Marks
                  key={index}
                  series={drawn}
                  points={drawn.values.map((value, place) =>
                    value === undefined ? undefined : pointOf(value, place),
                  )}
                  slot={slot}
                  height={height}
                  isChosen={isChosen}
                />
              )
            })}
          </Svg>
          <View
            style={styles.places}
            {...(Platform.OS === 'web' && ({ onKeyDown: selectByArrowKey } as object))}
          >
            {labels.map((name, place) => (
              <Pressable
                key={place}
                role="button"
                aria-label={[name, ...series.map((one) => textOf(one, one.values[place]))].join(
                  ' ',
                )}
                aria-pressed={isChosen(place)}
                tabIndex={place === (chosen ?? labels.length - 1) ? 0 : -1}
                style={styles.place}
                onPress={() => setTapped(place)}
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
  isChosen(place: number): boolean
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
        (point, place) =>
          point && (
            <Circle
              key={place}
              cx={point[0]}
              cy={point[1]}
              r={isChosen(place) ? 5 : 3}
              fill={isChosen(place) ? color : Colors.white}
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
    (point, place) =>
      point && (
        <Rect
          key={place}
          x={point[0] - width / 2}
          y={point[1]}
          width={width}
          height={height - point[1]}
          rx={3}
          fill={color}
          fillOpacity={isChosen(place) ? 1 : 0.6}
        />
      ),
  )
}

const styles = StyleSheet.create({
  drawing: { position: 'absolute' },
  fade: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 16, pointerEvents: 'none' },
  places: { flex: 1, flexDirection: 'row' },
  place: { flex: 1, paddingTop: 4 },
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

/*
 * Shows the readings of a room's selected sensors in a fading strip and, in edit mode, offers a
 * sheet to choose another source for one of them. `useRoomServices` supplies the selected sensors,
 * `partsOf` turns each into pictures and texts, and `Part` draws these. A tap stores the service
 * id in `edited` and opens the sheet, where `SensorList` looks up the candidates. The choice goes
 * to the gateway only; the strip changes when the store does.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { changeFeatures } from '@/app/gateway/requests'
import { useAppSelector, type RoomInfo, type SvcRecord } from '@/app/store'
import { serviceIcon } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  FadingStrip,
  ImageRegistry,
  Picture,
  Pressable,
  Row,
  RowIcon,
  RowText,
  Text,
  TitledModalBox,
  Type,
  type ModalControl,
} from '@/ui'

import { type BackgroundType } from './cardTheme'
import { partsOf, describeReading, readings, type ReadingPart } from './readings'
import { colourAtEnd, colourAtReadings, onBackdrop } from './roomBackdrop'
import { useRoomServices } from './roomServices'

const MARKED = '#FFE500'
/**
 * Enlarges the touch area of a reading, up to the buttons next to it and above it. The strip needs
 * the same padding, as touches outside of a scroll view are lost.
 */
const HIT_SLOP = { top: 6, bottom: 10, left: 7, right: 7 }

/**
 * Makes this sensor the source of the room's reading. The new selection is shown once the gateway
 * reports it.
 */
const selectSensor = ({ devId, ep }: SvcRecord) =>
  changeFeatures(devId, { endpoint: ep, featureId: '8', attrId: '9', attrValue: 1 })

/**
 * The row of a reading already has a gap of 4 between its parts. A picture that isn't first adds a
 * margin of 6, so it stands 10 after the part before it, while a text stays at 4.
 */
const Part = ({ part, isFirst }: { part: ReadingPart; isFirst: boolean }) =>
  'picture' in part ? (
    <Picture
      source={ImageRegistry.homeView[part.picture]}
      style={[styles.picture, !isFirst && styles.next]}
    />
  ) : (
    <Text style={[styles.text, part.isMarked && styles.marked]}>{part.text}</Text>
  )

interface SourcesProps {
  zoneId: string
  svcId: string
  /**
   * Called for online sensors only, as the rows of the others are disabled.
   */
  onChoose(sensor: SvcRecord): void
}

/** List of all sensors in the room that can provide the reading. */
function SensorList({ zoneId, svcId, onChoose }: SourcesProps) {
  // Reads the whole map: the list from `useRoomServices` holds only sensors whose `shortcut` is 1,
  // so the alternatives are missing there. The filter runs outside the selector, since a new array
  // from each call would render the list again on every store update.
  const sevmap = useAppSelector(({ devStore }) => devStore.sevmap)
  const sensors = Object.values(sevmap).filter(
    (record) => record.svcId === svcId && String(record.zone) === String(zoneId),
  )
  return sensors.map((sensor) => {
    // Only '0' counts as offline. A sensor without a state is shown as online and can be chosen.
    const isOnline = sensor.state !== '0'
    return (
      <Row
        key={`${sensor.devId}_${sensor.ep}`}
        disabled={!isOnline}
        label={sensor.svcName}
        onPress={() => onChoose(sensor)}
      >
        <RowIcon source={serviceIcon(sensor)} />
        <RowText>
          <Text style={isOnline ? styles.online : styles.offline}>
            ({lan_str(isOnline ? 'house_online' : 'house_offline')}){' '}
          </Text>
          {sensor.svcName}
        </RowText>
        {Number(sensor.shortcut) === 1 && <RowIcon source={ImageRegistry.homeView.home_env_sl} />}
      </Row>
    )
  })
}

interface RoomEnvironmentBarProps {
  data: RoomInfo
  editMode: 'none' | 'edit'
  /** Background of the room's card. */
  mainState?: BackgroundType
}

/**
 * Readings of the room's selected sensors. In edit mode, a tap on a reading selects another sensor
 * for it.
 */
export function RoomEnvironmentBar({
  data: { zoneId },
  editMode,
  mainState = 'day_all_fine',
}: RoomEnvironmentBarProps) {
  const sensors = useRoomServices(zoneId)
  const sheet = useRef<ModalControl>(null)
  const [edited, setEdited] = useState('')
  const isEdited = editMode === 'edit'

  // The order follows `readings`, not the device map. A reading without a selected sensor is left
  // out, and if several sensors of one kind are selected, the first one is shown.
  const shown = readings.flatMap((reading) => {
    const source = sensors.find(({ svcId }) => svcId === reading.svcId)
    if (!source) return []
    const parts = partsOf(reading, source, mainState)
    return [{ svcId: reading.svcId, parts, label: describeReading(reading, parts) }]
  })
  // Hooks must stay above this return, or their number would differ between renders.
  if (!shown.length) return null

  return (
    <>
      <FadingStrip
        colour={(isEdited ? colourAtEnd : colourAtReadings)(mainState)}
        style={[styles.bar, isEdited && styles.editedBar]}
        contentContainerStyle={[styles.readings, isEdited && styles.editedReadings]}
      >
        {shown.map(({ svcId, parts, label }) => {
          const content = parts.map((part, index) => (
            <Part key={index} part={part} isFirst={!index} />
          ))
          if (!isEdited) {
            return (
              <View key={svcId} accessible role="img" aria-label={label} style={styles.reading}>
                {content}
              </View>
            )
          }
          return (
            <Pressable
              key={svcId}
              role="button"
              aria-label={label}
              hitSlop={HIT_SLOP}
              style={[styles.reading, styles.button]}
              onPress={() => {
                setEdited(svcId)
                sheet.current?.open()
              }}
            >
              {content}
            </Pressable>
          )
        })}
      </FadingStrip>
      {isEdited && (
        <TitledModalBox
          ref={sheet}
          needTitle
          titleStr={lan_str('device_select_data_source')}
          needScroll
        >
          <SensorList
            zoneId={zoneId}
            svcId={edited}
            onChoose={(sensor) => {
              // Closes at once, without waiting for the gateway's answer.
              sheet.current?.close()
              void selectSensor(sensor)
            }}
          />
        </TitledModalBox>
      )}
    </>
  )
}

/**
 * In edit mode, the strip is 28 + 6 + 10 = 44 high, and the negative margins of 6 and 10 take the
 * extra back, so it still occupies 28 in the layout. The gap of 14 is twice the side slop of 7, so
 * the touch areas of neighbouring buttons meet without overlapping.
 */
const styles = StyleSheet.create({
  bar: { marginHorizontal: -16 },
  editedBar: { marginTop: -HIT_SLOP.top, marginBottom: -HIT_SLOP.bottom },
  readings: { alignItems: 'center', gap: 14, height: 28, paddingHorizontal: 16 },
  editedReadings: {
    height: 28 + HIT_SLOP.top + HIT_SLOP.bottom,
    paddingTop: HIT_SLOP.top,
    paddingBottom: HIT_SLOP.bottom,
  },
  reading: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  button: {
    height: 28,
    paddingHorizontal: 8,
    borderRadius: 14,
    backgroundColor: 'rgba(255,255,255,0.25)',
  },
  picture: { width: 17, height: 17 },
  // Gap before a further value of the same sensor.
  next: { marginStart: 6 },
  text: { ...onBackdrop, ...Type.hint, lineHeight: 18 },
  marked: { color: MARKED },
  online: { color: Colors.green },
  offline: { color: Colors.fourFsColor },
})

/*
 * Lists the scenes of a home cinema controller as tiles and starts the one that is tapped. The
 * effect requests the scene list and the current scene; the tiles are then drawn from attrId1 and
 * attrId2 of the record. A tap sends the start command at once and, unless that fails in time, a
 * second command with the same scene id after START_TIME.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, FittingText, Pressable, Radius, Space, Text, Type, UI, useTimer } from '@/ui'

import { sendCommands } from '../../commands'
import { type ControlViewProps } from '../../panelProps'
import { avScenes } from '../../words'

import { PanelFrame } from '../panelFrame'
import { usePanel } from '../usePanel'

/** Time (ms) that the controller needs to start a scene. */
const START_TIME = 5000

/** Ids of the scenes that were set up on the controller itself. */
const scenesOf = (list: unknown) =>
  String(list ?? '')
    .split(',')
    .filter((id) => id && id !== '0')

/** Panel that starts the scenes of a home cinema. */
export function AVSceneControlView(props: ControlViewProps) {
  const { record, isOnline, send } = usePanel(props, { vibrates: true })
  const { devId, epNum } = props
  const confirmation = useTimer()

  // Request the list of scenes and the current scene, as the device doesn't report them by itself.
  useEffect(() => {
    // Nothing is requested while the device is offline; the effect runs again as soon as isOnline
    // changes.
    if (!isOnline) return
    void sendCommands(devId, epNum, [{ cmdId: '3' }])
    // Without a value, command 2 is the request; start() sends the same command with a scene id.
    void sendCommands(devId, epNum, [{ cmdId: '2' }])
  }, [isOnline, devId, epNum])

  async function start(id: string) {
    // The timer starts before the command is sent, so the five seconds count from the tap and not
    // from the reply.
    confirmation.start(() => void send({ cmdId: '2', cmdValue: id }), START_TIME)
    UI.Loading.show('', START_TIME)
    // On success the timer keeps running and sends command 2 later. If the send fails after 2
    // seconds, the timer is stopped and the loading indicator hidden; if it fails after 6, the
    // timer has already fired and there is nothing to cancel.
    if ((await send({ cmdId: '1', cmdValue: id })) || !confirmation.isRunning()) return
    confirmation.stop()
    UI.Loading.hide()
  }

  // A list of '3,0,7' gives the tiles 3 and 7. A missing list gives none, so the "no scenes"
  // heading also shows before the first answer.
  const scenes = scenesOf(record?.attrId1)
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        {scenes.length ? (
          <View style={styles.texts}>
            <Text style={styles.heading}>{lan_str('device_av_scene')}</Text>
            <Text style={styles.hint}>{lan_str('device_av_scene_hint_2')}</Text>
          </View>
        ) : (
          <Text style={styles.heading}>{lan_str('device_av_scene_no')}</Text>
        )}
        <View style={styles.scenes}>
          {scenes.map((id) => {
            const isCurrent = id === String(record?.attrId2)
            // An id without a known name still gets a tile that can be pressed, only without text.
            const name = avScenes[id]
            return (
              <Pressable
                key={id}
                role="button"
                aria-pressed={isCurrent}
                style={[styles.scene, isCurrent && styles.current]}
                onPress={() => void start(id)}
              >
                <FittingText style={[styles.name, isCurrent && styles.currentName]}>
                  {name ? lan_str(name) : ''}
                </FittingText>
              </Pressable>
            )
          })}
        </View>
      </View>
    </PanelFrame>
  )
}

/**
 * With a basis of 40%, two tiles fit in a row; growing fills the rest, so a last odd tile takes
 * the full width.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.xl, padding: Space.l },
  texts: { gap: Space.s },
  heading: { ...Type.row, textAlign: 'center' },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  scenes: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m },
  scene: {
    flexGrow: 1,
    flexBasis: '40%',
    minHeight: 60,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.s,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  current: { backgroundColor: Colors.greenGround },
  name: Type.row,
  currentName: { color: Colors.white },
})

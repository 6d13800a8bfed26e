/*
 * Shows and controls a music player. `playerOf` picks the attribute numbers and command ids for
 * the type of player, and the handlers build their commands from them, so the panel itself hardly
 * distinguishes the two types. What is shown comes from the record, except for the elapsed
 * seconds, which `SongProgress` counts between reports. The song list and the volume bar are
 * modals that the panel opens through refs.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { readAttributes } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { lan_str } from '@/i18n'
import {
  Colors,
  Directed,
  DirectionSlideModal,
  ImageRegistry,
  PictureButton,
  Radius,
  Shadow,
  Space,
  Text,
  Type,
  UI,
  useFrame,
  type ModalControl,
} from '@/ui'
import { clamp, Slider } from '@/ui/sliders'

import { sendCommands } from '../../commands'
import { type ControlViewProps } from '../../panelProps'

import { PanelFrame, usePanelHeight } from '../panelFrame'
import { usePanel } from '../usePanel'

import { MusicDisc } from './musicDisc'
import { openingRequests, playerOf, songOf, volumeOf, type ListedSong } from './players'
import { SongList } from './songList'
import { SongProgress } from './songProgress'

const { deviceIcon } = ImageRegistry

/** When the panel opens, requests what the player doesn't report by itself. */
function useOpeningRequests(record: SvcRecord | undefined) {
  const { devId, ep } = record ?? {}
  // An effect event reads the latest record without making it a dependency. If the effect below
  // depended on `record`, each report from the player would send the requests again.
  const requestState = useEffectEvent(() => {
    if (!record) return
    for (const cmdId of openingRequests(record)) void sendCommands(devId!, ep!, [{ cmdId }])
  })
  // If the record arrives after the panel has opened, `devId` changes from undefined to an id and
  // the requests are sent then.
  useEffect(() => {
    if (devId) requestState()
  }, [devId, ep])
}

/** Reads the local network address of the player's web page, on which the user can add songs. */
async function ownAddress(devId: string): Promise<string | undefined> {
  const [{ status, attrValue }] = await readAttributes(devId, {
    endpoint: 1,
    svcId: SvcType.svcGateway,
    attrId: '24',
  })
  // A negative status or an empty value gives undefined, for which the instructions have a text
  // without an address.
  return status >= 0 && isFilled(attrValue) ? String(attrValue) : undefined
}

/**
 * The disc gets the height that is left after 290 for the other content, between 120 and 220: a
 * panel height of 460 gives a disc of 170.
 */
const Disc = ({ isPlaying }: { isPlaying: boolean }) => (
  <MusicDisc isPlaying={isPlaying} size={clamp(usePanelHeight() - 290, 120, 220)} />
)

/** Panel of a music player: current song, position, play mode, song list and volume. */
export function MusicPlayerView(props: ControlViewProps) {
  const { record, isOnline, send, set, sendToggle } = usePanel(props)
  useOpeningRequests(record)
  const list = useRef<ModalControl>(null)
  const volumeBar = useRef<ModalControl>(null)
  const [address, setAddress] = useState<string>()
  /**
   * Number of songs that were started in this panel. Used as a React key to reset the progress, as
   * a player doesn't report when the same song starts again.
   */
  const [starts, setStarts] = useState(0)
  const { width } = useFrame()

  // Without a record, `playerOf` returns the table for the player that has its own page, so these
  // values are defined from the first render.
  const { attributes, commands, choose, setVolume, hasOwnPage } = playerOf(record)
  const song = songOf(record)
  // The record may still say "1" after the player has gone offline. Checking `isOnline` too stops
  // the disc and the counting of seconds.
  const isPlaying = isOnline && record?.attrId1 === '1'

  // The attribute gets the level, not the percentage, because `volumeOf` calculates the percentage
  // from the level. For a player that takes percentages, 48 is sent as "48" but becomes level 7,
  // which the slider then shows as 46.
  function changeVolume(percent: number) {
    if (!record) return
    const [command, level] = setVolume(percent, record)
    set({ [`attrId${attributes.volume}`]: String(level) }, command)
  }
  // Counts only commands that succeed. The new key mounts `SongProgress` again, so its count
  // restarts from the reported position; after a failed command the old song's progress continues.
  async function play(chosen: ListedSong, index: number) {
    if (await send(choose(chosen, index))) setStarts((count) => count + 1)
  }
  // The list opens without waiting for the address, which is read again each time. Until the
  // answer arrives, `address` keeps its earlier value, or undefined the first time.
  function openList() {
    list.current?.open()
    if (hasOwnPage) void ownAddress(props.devId).then(setAddress)
  }
  // Passed to the list only if the player has its own page. `hasOwnPage` is either true or
  // undefined, so the `&&` below yields this function or no callback, and the latter hides the
  // button.
  function explainAdding() {
    list.current?.close()
    // This device type has its own text for the first step; the second step depends only on
    // whether the address is known.
    const isLarge = record?.devType === 'gwq48'
    const steps = [
      lan_str(isLarge ? 'vudavo_music_add_1' : 'vudavo_music_add_1_lmx'),
      address
        ? lan_str('vudavo_music_add_2', { ip: address })
        : lan_str('vudavo_music_add_2_unknown'),
    ]
    void UI.alert(lan_str('vudavo_music_add'), steps.join('\n'), {
      confirmLabelText: lan_str('house_i_konw'),
    })
  }

  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <Disc isPlaying={isPlaying} />
        <View style={styles.song}>
          <Text style={styles.name} numberOfLines={1}>
            {song.name}
          </Text>
          <Text style={styles.artist} numberOfLines={1}>
            {song.artist}
          </Text>
        </View>
        <SongProgress
          key={starts}
          song={song}
          isPlaying={isPlaying}
          isEnabled={isOnline}
          onSeek={(seconds) => send({ cmdId: commands.seek, cmdValue: String(seconds) })}
        />
        <Directed to="ltr" style={styles.buttons}>
          <PictureButton
            label={lan_str('device_music_volume')}
            picture={deviceIcon.icon_musicSound}
            onPress={() => volumeBar.current?.open()}
          />
          <PictureButton
            label={lan_str('device_yk_hite_pre')}
            picture={deviceIcon.icon_musicPre}
            size={28}
            onPress={() => void send({ cmdId: commands.previous })}
          />
          <PictureButton
            label={lan_str(isPlaying ? 'smart_music_stop' : 'smart_music_play')}
            picture={isPlaying ? deviceIcon.icon_musicSuspend : deviceIcon.icon_musicPuase}
            size={64}
            onPress={() => {
              // Attribute 1 and command "1" use the same codes, "1" to play and "0" to stop. They
              // are written out here for both types of players, as the `Player` tables don't
              // contain them.
              const next = isPlaying ? '0' : '1'
              sendToggle({ attrId1: next }, { cmdId: '1', cmdValue: next })
            }}
          />
          <PictureButton
            label={lan_str('device_yk_hite_next')}
            picture={deviceIcon.icon_musicNext}
            size={28}
            onPress={() => void send({ cmdId: commands.next })}
          />
          <PictureButton
            label={lan_str('vudavo_music_song_list')}
            picture={deviceIcon.icon_musicList}
            onPress={openList}
          />
        </Directed>
      </View>
      <SongList
        ref={list}
        record={record}
        onPlayMode={(code) =>
          set(
            { [`attrId${attributes.playMode}`]: code },
            { cmdId: commands.playMode, cmdValue: code },
          )
        }
        onChoose={(chosen, index) => void play(chosen, index)}
        onAdd={hasOwnPage && explainAdding}
      />
      <DirectionSlideModal
        ref={volumeBar}
        direction="down"
        offsetY={BELOW_HEADER}
        backdropColor={Colors.black30}
        cancelable
      >
        <View style={[styles.volume, { width: width - 2 * Space.l }]}>
          <Image source={deviceIcon.icon_musicSound} style={styles.speaker} />
          <View style={styles.fill}>
            <Slider
              label={lan_str('device_music_volume')}
              value={volumeOf(record) ?? 0}
              onChange={changeVolume}
            />
          </View>
        </View>
      </DirectionSlideModal>
    </PanelFrame>
  )
}

export const PanelMusicPlayerView = MusicPlayerView

/**
 * Read only when the component renders, by which time the module has been evaluated, so it may be
 * declared below its use.
 */
const BELOW_HEADER = 59

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.l,
    paddingVertical: Space.m,
    paddingHorizontal: Space.l,
  },
  song: { alignSelf: 'stretch', minHeight: 48, alignItems: 'center', gap: Space.xs },
  name: { ...Type.room },
  artist: { ...Type.body, color: Colors.threeFsColor },
  buttons: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  volume: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    marginHorizontal: Space.l,
    paddingHorizontal: Space.l,
    paddingBottom: Space.xs,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  fill: { flex: 1 },
  speaker: { width: 22, height: 22 },
})

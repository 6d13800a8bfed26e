import { lan_str } from '@/i18n'
import { askOnSheet, Row, RowText } from '@/ui'

const words = {
  device: 'device_add',
  scene: 'smart_add_scenes',
  tile: 'lmx_screen_add_shortcut',
} as const

export type Addable = keyof typeof words

/** Asks what to add to a slot of a panel; options that don't fit there are disabled. */
export const askWhatToAdd = (offered: Addable[], fitting = offered) =>
  askOnSheet<Addable>(
    (choose) =>
      offered.map((kind) => (
        <Row key={kind} disabled={!fitting.includes(kind)} onPress={() => choose(kind)}>
          <RowText>{lan_str(words[kind])}</RowText>
        </Row>
      )),
    { needTitle: true, titleStr: lan_str('house_add') },
  )

import { type ReactNode } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, Page, useQuery } from '@/ui'

import { Clip } from './clip'
import { isStream, largeFiles, type EquesMessageItem } from './doorbellRecords'
import { Pictures } from './pictures'
import { MediaError } from './mediaError'

async function findFiles(item: EquesMessageItem): Promise<string[] | undefined> {
  const files = await largeFiles(item)
  return files.length ? files : undefined
}

interface FilesProps {
  item: EquesMessageItem
  children(uris: string[]): ReactNode
}

/**
 * Loads the URLs of a record's pictures or video clip from the doorbell service, then passes them
 * to `children`.
 */
function Files({ item, children }: FilesProps) {
  const { data, hasFailed, refetch } = useQuery(item, findFiles)
  if (data) return children(data)
  if (hasFailed) return <MediaError onRetry={refetch} />
  return (
    <ActivityIndicator
      size="large"
      color={Colors.green}
      aria-label={lan_str('smart_loading')}
      style={styles.wait}
    />
  )
}

/** All pictures of an alarm at a video doorbell, in the order in which they were taken. */
export const DoorbellPicturePage = ({ route: { params } }: ScreenProps<'Eques_Picture'>) => (
  <Page title={params.deviceName} noScrollView>
    <Files item={params.messInfo}>
      {(uris) => <Pictures uris={uris} name={params.deviceName} />}
    </Files>
  </Page>
)

export const DoorbellClipPage = ({ route: { params } }: ScreenProps<'Eques_Video'>) => (
  <Page title={params.deviceName} noScrollView>
    <Files item={params.messInfo}>
      {([uri = '']) => <Clip uri={uri} isStream={isStream(params.messInfo)} />}
    </Files>
  </Page>
)

const styles = StyleSheet.create({ wait: { flex: 1 } })

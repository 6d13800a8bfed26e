import { type ImageSourcePropType } from 'react-native'

import { useIsLoaded, useHouse } from '@/app/store'
import { EmptyState, LoadingView } from '@/ui'

export interface NoTasksProps {
  picture: ImageSourcePropType
  text: string
  part: 'scenes' | 'timers' | 'routines'
}

/** Stands in an empty tab. While the home is still being read, nobody knows that there are none. */
export function NoTasks({ part, ...props }: NoTasksProps) {
  const { gwState } = useHouse()
  const hasArrived = useIsLoaded(gwState === '0', part)
  return hasArrived ? <EmptyState {...props} /> : <LoadingView />
}

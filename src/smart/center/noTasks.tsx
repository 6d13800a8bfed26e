import { type ImageSourcePropType } from 'react-native'

import { useIsLoaded, useHouse } from '@/app/store'
import { EmptyState, LoadingView } from '@/ui'

export interface NoTasksProps {
  picture: ImageSourcePropType
  text: string
  part: 'scenes' | 'timers' | 'routines'
}

/** Content of a tab without tasks: an empty state, or a spinner while the list is loading. */
export function NoTasks({ part, ...props }: NoTasksProps) {
  const { gwState } = useHouse()
  const hasArrived = useIsLoaded(gwState === '0', part)
  return hasArrived ? <EmptyState {...props} /> : <LoadingView />
}

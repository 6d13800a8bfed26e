import { type ComponentType } from 'react'

import { type LoadedBranch } from '@/app/navigation/navigationService'
import { loadSharedCode } from '@/platform/sharedCode'

interface Code {
  Branch: ComponentType
}

const sources: Record<LoadedBranch, () => Promise<Code>> = {
  Login: () => import('./branches/account'),
  Main: () => import('./branches/main'),
}

const loaded: Partial<Record<LoadedBranch, Code>> = {}

/** In a browser each branch is a bundle of its own: the start costs only what it shows. */
export async function loadBranch(name: LoadedBranch) {
  await loadSharedCode()
  loaded[name] ??= await sources[name]()
}

/** Navigation goes to a branch only when it is there. */
export const branchComponent = (name: LoadedBranch) => () => loaded[name]!.Branch

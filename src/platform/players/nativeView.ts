/*
 * Looks up the vendors' native views by name and sends commands to them.
 */
import { type ComponentType } from 'react'
import { findNodeHandle, requireNativeComponent, UIManager, type View } from 'react-native'

import { type PlayerView } from './types'

const views = new Map<PlayerView, ComponentType<object>>()

/** The vendor's native view; undefined if the build doesn't contain it. */
export function nativeView(name: PlayerView): ComponentType<object> | undefined {
  // React Native throws if the same name is registered twice, so each component is created once
  // and then reused.
  if (!views.has(name) && UIManager.hasViewManagerConfig(name))
    views.set(name, requireNativeComponent(name))
  return views.get(name)
}

export const tellNative = (view: View | null, command: string, args: unknown[]) =>
  UIManager.dispatchViewManagerCommand(findNodeHandle(view), command, args)

import { Component, type ReactNode } from 'react'

interface ErrorBoundaryProps {
  children: ReactNode
  onError(error: unknown): void
  /** Fallback that replaces the children after an error; `retry` renders them again. */
  instead?(retry: () => void): ReactNode
}

/**
 * Keeps an error during rendering from crashing the whole app. It has to be a class: in React, a
 * function component can't be an error boundary.
 */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { isBroken: boolean }> {
  override state = { isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  override componentDidCatch(error: unknown) {
    this.props.onError(error)
  }

  override render() {
    const { children, instead } = this.props
    if (!this.state.isBroken) return children
    return instead?.(() => this.setState({ isBroken: false }))
  }
}

import { Component, type ReactNode } from 'react'

interface ErrorBoundaryProps {
  children: ReactNode
  onError(error: unknown): void
  /** Stands in the place of what can't be drawn; `retry` draws it anew. */
  instead?(retry: () => void): ReactNode
}

/** Keeps an error while drawing from taking the whole app away. React knows no other form for this. */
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

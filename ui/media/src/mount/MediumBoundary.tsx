import { Component, type ReactNode } from 'react';

/** A player that fails goes, and leaves the page as it was written. */
export class MediumBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    console.error('A player of the page failed:', error);
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

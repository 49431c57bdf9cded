import { Component, type ReactNode } from 'react';

import { getLogger } from '../platform/logging/logger.ts';

interface ErrorBoundaryProps {
  /** Stands in place of what failed; another content gets another try when the key changes. */
  fallback: ReactNode;
  children: ReactNode;
}

/** Keeps a failure of one part from taking down the page around it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError(): { hasFailed: boolean } {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    getLogger('ErrorBoundary').error('A part of the page failed:', error);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}

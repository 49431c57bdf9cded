import { Component, type ErrorInfo, type ReactNode } from 'react';

import { getLogger } from '../platform/logging/logger.ts';

interface ErrorBoundaryProps {
  /** Stands in place of what failed; another content gets another try when the key changes. */
  fallback: ReactNode;
  /** Takes note of the failure in place of the log. */
  onFailure?: (error: unknown, info: ErrorInfo) => void;
  children: ReactNode;
}

/** Keeps a failure of one part from taking down the page around it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError(): { hasFailed: boolean } {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown, info: ErrorInfo): void {
    const { onFailure } = this.props;
    if (onFailure) onFailure(error, info);
    else getLogger('ErrorBoundary').error('A part of the page failed:', error);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}

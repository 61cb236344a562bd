import {Component, type ErrorInfo, type ReactNode} from 'react';

interface ErrorBoundaryProps {
  renderFallback?: (error: Error) => ReactNode;
  onError?: (error: Error, info: ErrorInfo) => void;
  children?: ReactNode;
}

/** Draws the fallback in place of a view that failed. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, {error?: Error}> {
  override state: {error?: Error} = {};

  static getDerivedStateFromError(error: unknown): {error: Error} {
    return {error: error instanceof Error ? error : new Error(String(error))};
  }

  override componentDidCatch(error: Error, info: ErrorInfo): void {
    this.props.onError?.(error, info);
  }

  override render(): ReactNode {
    const {error} = this.state;
    return error ? this.props.renderFallback?.(error) : this.props.children;
  }
}

/*
 * Catches errors thrown while its children render and shows a fallback until the subject changes.
 * React calls the two static methods to work out the state, then `render` picks children or
 * fallback from it, and `componentDidCatch` reports the error once the fallback is in place.
 */
import {Component, type ErrorInfo, type ReactNode} from 'react';

interface ErrorBoundaryProps {
  /** What the view draws: another one gets a new try. */
  subject?: unknown;
  renderFallback?: (error: Error) => ReactNode;
  onError?: (error: Error, info: ErrorInfo) => void;
  children?: ReactNode;
}

interface ErrorBoundaryState {
  subject?: unknown;
  error?: Error;
}

/** Draws the fallback in place of a view that failed. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  override state: ErrorBoundaryState = {};

  /**
   * Runs before every render, also the one that follows an error. The subject is the same then, so
   * null keeps the error; clearing it regardless would draw the failing children again at once.
   */
  static getDerivedStateFromProps({subject}: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return subject === state.subject ? null : {subject, error: undefined};
  }

  static getDerivedStateFromError(error: unknown): {error: Error} {
    // Anything can be thrown, even undefined. Wrapping it gives `render` a truthy value to test
    // and the fallback a real Error: a thrown 'x' becomes an Error with the message 'x'.
    return {error: error instanceof Error ? error : new Error(String(error))};
  }

  override componentDidCatch(error: Error, info: ErrorInfo): void {
    this.props.onError?.(error, info);
  }

  override render(): ReactNode {
    const {error} = this.state;
    // Without `renderFallback` a failed view leaves nothing on the screen.
    return error ? this.props.renderFallback?.(error) : this.props.children;
  }
}

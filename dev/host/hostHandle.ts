import type {LineControls} from './phone/calls/line';
import type {AgentControls} from './phone/cobrowse/sharing';

/** What the page lets a test, and its own panel, do with the messenger and see of it. */
export interface HostHandle {
  /** Sends a host command as a native app does. "boot" without a payload takes `settings`. */
  command: (name: string, payload?: unknown) => void;
  /** Shows the messenger's root view; the context says what this opening is for, the options what was tapped. */
  open: (context?: Record<string, unknown>, launchOptions?: Record<string, unknown>) => void;
  close: () => void;
  /** The take-off settings that the page's address asks for. */
  settings: Record<string, unknown>;
  /** Every external event so far. */
  events: ExternalEvent[];
  /** Every call that has reached one of the host's native modules. */
  calls: ModuleCall[];
  /** Plays the other side of a call, and the network between. */
  line: LineControls & {connectHeadset: (isThere: boolean) => void};
  /** Plays the agent who looks at the app. */
  agent: AgentControls;
  /** What a screen reader has been told. */
  announcements: string[];
  /** Calls the listener after each change of the lists above. */
  subscribe: (listener: () => void) => () => void;
}

export interface ExternalEvent {
  group: string;
  type: string;
  payload: unknown;
}

export interface ModuleCall {
  module: string;
  method: string;
  args: unknown[];
}

declare global {
  interface Window {
    host?: HostHandle;
  }
}

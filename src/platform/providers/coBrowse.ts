import type {ComponentType, ReactNode} from 'react';

type Pending = unknown | Promise<unknown>;

/** One session in which an agent looks at the app. */
export interface CoBrowseSession {
  isEnded(): boolean | Promise<boolean>;
  /** For both sides. */
  end(): Pending;
  /** Nothing is shared before. */
  activate(): Pending;
  setRemoteControl(state: 'on' | 'off' | 'rejected'): Pending;
  setFullDevice(state: 'off'): Pending;
  readonly remote_control?: string;
  readonly full_device?: unknown;
}

/** What is there before an agent has joined. */
export interface CreatedCoBrowseSession {
  /** The agent joins with its code. */
  session?: {code?: string; [field: string]: unknown};
  /** Whether the whole phone is to be seen, or the app alone. */
  full_device?: unknown;
}

export interface CoBrowseIO {
  /** The address of its server. */
  api?: string;
  start(): Pending;
  stop(): Pending;
  /** Whether the package shows by itself that the phone is shared, and how to end that. */
  showSessionControls?: boolean;
  handleSessionRequest?: (session: CoBrowseSession) => void;
  handleRemoteControlRequest?: (session: CoBrowseSession) => void;
  currentSession(): Promise<CoBrowseSession | null | undefined>;
  createSession(): Promise<CreatedCoBrowseSession | null | undefined>;
}

/** The module that an app hands in so that agents can look at it. */
export interface CoBrowseVendor {
  default?: CoBrowseIO;
  /** Shows its children while the phone is shared. */
  SessionControl?: ComponentType<{children?: ReactNode}>;
}

import {MissingPackageError} from '../../platform/missingPackage';
import {warnDeveloper} from '../../platform/warnDeveloper';
import {toJson} from '../utils/toJson';

/** The numbers that a host's configuration carries in `level`: a line is written up to that level. */
export const LOG_LEVELS = {FATAL: 0, ERROR: 1, WARN: 2, INFO: 3, DEBUG: 4, TRACE: 5} as const;

export const LOG_GROUPS = {
  MESSENGER: 'MESSENGER',
  MESSENGER_ACTION: 'MESSENGER_ACTION',
  MESSENGER_EVENTS: 'MESSENGER_EVENTS',
  MESSENGER_SDK_METHODS: 'MESSENGER_SDK_METHODS',
  API_CLIENT: 'API_CLIENT',
  MQTT_CLIENT: 'MQTT_CLIENT',
  PUSH_NOTIFICATION: 'PUSH_NOTIFICATION',
  IN_APP_NOTIFICATION: 'IN_APP_NOTIFICATION',
  NEW_CONVERSATION: 'NEW_CONVERSATION',
  CONVERSATION_ACTION: 'CONVERSATION_ACTION',
  HOME_ACTION: 'HOME_ACTION',
  LOCALIZATION: 'LOCALIZATION',
  NETWORK_CONNECTION: 'NETWORK_CONNECTION',
  CONVERSATION_MESSAGES: 'CONVERSATION_MESSAGES',
} as const;

export type LogGroup = keyof typeof LOG_GROUPS;

export interface LogTransport {
  write?(level: number, ...items: unknown[]): void;
}

interface ConsoleOptions {
  showLevel?: boolean;
  showTimestamp?: boolean;
}

const LEVEL_NAMES = Object.keys(LOG_LEVELS);

/** Kept from the start, since the set-up of the messenger silences the console of a native host. */
const writeToConsole = [
  console.error,
  console.error,
  console.warn,
  console.info,
  console.debug,
  console.debug,
].map(write => write.bind(console));

class ConsoleTransport {
  constructor(private readonly options: ConsoleOptions = {}) {}

  write(level: number, options: ConsoleOptions, ...items: unknown[]): void {
    const {showLevel, showTimestamp} = {...this.options, ...options};
    const prefix = [showTimestamp && new Date().toISOString(), showLevel && LEVEL_NAMES[level]].filter(
      Boolean,
    );
    writeToConsole[level]?.(...prefix, ...items);
  }
}

/** Posts every line as JSON to an address of the host. */
class ApiTransport implements LogTransport {
  constructor(private readonly options: {url: string; headers?: Record<string, string>}) {}

  write(level: number, ...items: unknown[]): void {
    const {url, headers} = this.options;
    const body = toJson({level: LEVEL_NAMES[level], time: Date.now(), items});
    fetch(url, {method: 'POST', headers: {'Content-Type': 'application/json', ...headers}, body}).catch(
      () => {},
    );
  }
}

export const LogTransports = {Console: ConsoleTransport, Api: ApiTransport};

export interface LoggerConfig {
  /** Up to `INFO` when absent. */
  level?: number;
  /** The console when absent. */
  transports?: LogTransport[];
  /** Off when absent. */
  enableLogs?: boolean;
}

let active: Required<LoggerConfig> | undefined;

function updateConfig(config: LoggerConfig = {}): void {
  active = {
    level: config.level ?? LOG_LEVELS.INFO,
    transports: Array.isArray(config.transports)
      ? config.transports
      : [new ConsoleTransport({showLevel: true, showTimestamp: true})],
    enableLogs: config.enableLogs ?? false,
  };
}

const shouldLog = (level: number): boolean => Boolean(active?.enableLogs) && level <= (active?.level ?? -1);

const getLogs = (group: LogGroup, title = '', ...details: unknown[]): unknown[] => [
  `${group} | ${title}`,
  ...details.filter(Boolean),
];

const writeAt =
  (level: number) =>
  (group: LogGroup, title?: string, ...details: unknown[]): void => {
    // Its developer has to learn of it before they know that there is a log.
    for (const detail of details) if (detail instanceof MissingPackageError) warnDeveloper(detail.message);
    if (!active || !shouldLog(level)) return;
    const items = getLogs(group, title, ...details);
    for (const transport of active.transports) {
      try {
        if (transport instanceof ConsoleTransport) transport.write(level, {}, ...items);
        else transport.write?.(level, ...items);
      } catch {
        // A log must not disturb what it tells of.
      }
    }
  };

/** The messenger's diagnostic log. It is silent until the host has configured it. */
export const Logger = {
  fatal: writeAt(LOG_LEVELS.FATAL),
  error: writeAt(LOG_LEVELS.ERROR),
  warn: writeAt(LOG_LEVELS.WARN),
  info: writeAt(LOG_LEVELS.INFO),
  debug: writeAt(LOG_LEVELS.DEBUG),
  trace: writeAt(LOG_LEVELS.TRACE),
  updateConfig,
  initialize(config?: LoggerConfig): void {
    if (!active) updateConfig(config);
  },
  cleanup(): void {
    active = undefined;
  },
  getLogs,
  shouldLog,
};

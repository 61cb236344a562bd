import {createContext, type ReactNode, useContext, useEffect, useState} from 'react';
import {chatSession} from '../../core/chatSession';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext} from '../../core/rest/restClient';
import {type VideoCallLogRecord, videoCallService} from '../service/videoCallService';
import {BackendLogTransport} from './BackendLogTransport';

/** What opens each line, so that the server can tell them apart. */
export const ACTION_TYPE = {
  AGENT: 'MOBILE_AGENT',
  CUSTOMER: 'MOBILE_CUSTOMER',
  VIDEO_CALL_PROVIDER: 'MOBILE_VIDEO_CALL_PROVIDER',
  VIDEO_CALL_PROVIDER_INTERNAL_LOGS: 'MOBILE_VIDEO_CALL_PROVIDER_INTERNAL_LOGS',
  API: 'MOBILE_API',
  PUSH_NOTIFICATION: 'MOBILE_PUSH_NOTIFICATION',
  CHIME: 'MOBILE_CHIME',
  CHIME_INTERNAL_LOGS: 'MOBILE_CHIME_INTERNAL_LOGS',
} as const;

export interface LogDetails {
  videoConversationId?: string;
  userId?: string;
  actionType?: (typeof ACTION_TYPE)[keyof typeof ACTION_TYPE];
}

export interface VideoLogger {
  eventLogger: Record<'info' | 'warn' | 'error', (message: string, details?: LogDetails) => void>;
  flushPendingLogs(): void;
}

const toVideoCallLogRecord = ({
  message,
  details,
}: {
  message: string;
  details: LogDetails;
}): VideoCallLogRecord => ({
  videoConversationId: details.videoConversationId ?? '',
  logMessage: `${details.actionType || ACTION_TYPE.CUSTOMER}: ${message}`,
  logTime: Date.now(),
  loggerSnType: 'QUILLMAR_LIVE_CHAT',
  loggerSnUserId: details.userId ?? '',
});

function createVideoLogger(): VideoLogger {
  let context: Promise<RestRequestContext> | undefined;
  const transport = new BackendLogTransport(toVideoCallLogRecord, lines => {
    // A call can end with its session, and its last lines go out in that one's name.
    if (!chatSession.get().isOpening) context = getSessionContext();
    Promise.resolve(context)
      .then(known => videoCallService.logVideoCallEvents(lines, known))
      .catch(() => {});
  });
  const log = (message: string, details: LogDetails = {}) => transport.write({message, details});
  return {eventLogger: {info: log, warn: log, error: log}, flushPendingLogs: () => transport.flush()};
}

const VideoLoggerContext = createContext<VideoLogger | undefined>(undefined);

/** The chat server keeps a log of each call. It goes there and nowhere else. */
export function VideoCallLogger({children}: {children?: ReactNode}) {
  const [logger] = useState(createVideoLogger);
  // The views inside still have something to say while they go.
  useEffect(() => () => void setTimeout(logger.flushPendingLogs), [logger]);
  return <VideoLoggerContext value={logger}>{children}</VideoLoggerContext>;
}

export function useVideoLoggerContext(): VideoLogger {
  const logger = useContext(VideoLoggerContext);
  if (!logger) throw new Error('Only the views of a call write into its log');
  return logger;
}

import {createContext, useContext} from 'react';

/** What stays the same from the beginning of a call to its end. */
export interface RunningCall {
  /** The id of the video conversation. */
  conversationId?: string;
  /** The call's id on the phone's own call screen. */
  callUUID?: string;
  isVideoCall: boolean;
}

export const RunningCallContext = createContext<RunningCall>({isVideoCall: false});

/** The call that the view belongs to. */
export const useRunningCall = (): RunningCall => useContext(RunningCallContext);

import {namesOf} from '../../core/utils/names';
import {prefixTypes} from '../actions/types';

export const CALL_TYPES = namesOf('AUDIO', 'VIDEO');
export type CallType = keyof typeof CALL_TYPES;

export const CALL_STATE_TYPES = namesOf('INCOMING', 'OUTGOING');

/** Where the call of each kind stands in the call state. */
export const CALL_TYPE_VS_STATE_MAP = {INCOMING: 'incoming', OUTGOING: 'outgoing'} as const;

export const INCOMING_CALL_STATE_TYPES = namesOf('INITIATING', 'SETUP', 'JOINING', 'JOINED');

export const OUTGOING_CALL_STATE_TYPES = namesOf('WAITING', 'SETUP', 'FAILED', 'JOINING', 'JOINED');

/**
 * The values are the keys under which a call's `controls` keep their flags, so changing one
 * changes what the selectors read.
 */
export const CALL_CONTROLS = {
  MIC: 'micEnabled',
  CAMERA: 'cameraEnabled',
  FULL_SCREEN: 'fullScreenEnabled',
  DRAG: 'dragEnabled',
  MIC_PERMISSION: 'hasMicPermission',
  CAMERA_PERMISSION: 'hasCameraPermission',
} as const;

/**
 * Keyed by the values, not the names: `{micEnabled: true}` fits, `{MIC: true}` doesn't.
 */
export type CallControls = Partial<Record<(typeof CALL_CONTROLS)[keyof typeof CALL_CONTROLS], boolean>>;

export const CALL_LIFECYCLE_ACTION_TYPES = prefixTypes('@call/', [
  'CALL_INCOMING',
  'CALL_INCOMING_ACCEPTED',
  'CALL_INCOMING_SETUP',
  'CALL_INCOMING_CONNECTING',
  'CALL_INCOMING_START',
  'CALL_END',
  'CALL_END_AND_SEND_TEXT',
  'CALL_OUTGOING',
  'CALL_OUTGOING_WAITING',
  'CALL_OUTGOING_WAITING_UPDATE',
  'CALL_OUTGOING_WAITING_FAILED',
  'CALL_OUTGOING_FAILED',
  'CALL_OUTGOING_SETUP',
  'CALL_OUTGOING_CONNECTING',
  'CALL_OUTGOING_START',
  'CALL_CONTROLS_UPDATE',
]);

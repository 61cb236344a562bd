import {namesOf} from '../../core/utils/names';

/** Why a call could not begin. */
export const VIDEO_CALL_ERROR_TYPES = namesOf(
  'MIC_PERMISSION_DENIED',
  'CAMERA_PERMISSION_DENIED',
  'UNKNOWN_ERROR',
  'MEETING_ATTENDEE_EMPTY',
  'MEETING_DETAILS_EMPTY',
);

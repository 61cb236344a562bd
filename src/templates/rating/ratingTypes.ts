/*
 * Holds what the rating templates share: the kinds of feedback, the looks of the satisfaction
 * scale, the props that a scale takes, and two checks that read from a rating's settings which
 * scale is meant.
 */
import type {LooseRecord} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import type {PressRecord} from '../../ui-foundation/kit/accessible/types';

export const FEEDBACK_TYPES = {CSAT: 'csat', NPS: 'nps'} as const;

/** How the five steps of satisfaction look. */
export const CSAT_RATING_VARIANTS = namesOf('EMOJI', 'STAR');

export const CSAT_FEEDBACK_RATINGS_COUNT = 5;

export interface RatingColours extends LooseRecord {
  feedbackVariant?: string;
  unselectedOutlineColour?: string;
  selectedBackgroundColour?: string;
}

/** What decides how a rating is asked for and shown. */
export interface RatingKind {
  feedbackType?: string;
  feedbackVariant?: string;
  uiConfig?: RatingColours;
}

export interface RatingPress {
  satisfactionValue: number;
}

export interface RatingProps {
  satisfactionValue?: number;
  disabled?: boolean;
  onPress: (press: PressRecord<RatingPress>) => void;
}

export const isNPS = ({feedbackType}: RatingKind): boolean => feedbackType === FEEDBACK_TYPES.NPS;

/**
 * A variant on the rating itself, even the emoji one, hides that of uiConfig. The feedbackType
 * isn't looked at here, so this can be true for an NPS rating too.
 */
export const hasStars = ({feedbackVariant, uiConfig}: RatingKind): boolean =>
  (feedbackVariant ?? uiConfig?.feedbackVariant) === CSAT_RATING_VARIANTS.STAR;

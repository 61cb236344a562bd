import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {MaskingRule} from '../../core/types';

export interface MaskedText {
  maskedText: string;
  /** What now stands in place of the hidden parts, by the id of the rule that hid them; absent when nothing was hidden. */
  maskedValues?: Record<string, string[]>;
}

/** A rule that cannot be read hides every digit: nothing that it was meant to hide may go out in the clear. */
function toPattern({id, regex}: MaskingRule): RegExp {
  try {
    if (regex) return new RegExp(regex, 'g');
    Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'A masking rule has no pattern', id);
  } catch {
    Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'The pattern of a masking rule cannot be read', id);
  }
  return /\d/g;
}

/** A single character stands for each letter and digit that it hides; a longer text for all of them together. */
const maskFor = (hidden: string, maskWith: string): string =>
  maskWith.length > 1 ? maskWith : hidden.replace(/[\p{L}\p{N}]/gu, () => maskWith);

/** Hides what the brand does not want to receive, such as card numbers, one rule after the other. */
export function getMaskedText({
  text = '',
  maskingConfigs = [],
}: {
  text?: string;
  maskingConfigs?: readonly MaskingRule[];
}): MaskedText {
  const masks = new Map<string, string[]>();
  let maskedText = text;
  // Rules in a record count as well: what they hide must not go out in the clear.
  for (const [index, rule] of Object.values(maskingConfigs).entries()) {
    const ruleId = rule.id ?? String(index);
    maskedText = maskedText.replace(toPattern(rule), hidden => {
      if (!hidden) return hidden;
      const mask = maskFor(hidden, rule.maskWith || 'X');
      masks.set(ruleId, [...(masks.get(ruleId) ?? []), mask]);
      return mask;
    });
  }
  return masks.size > 0 ? {maskedText, maskedValues: Object.fromEntries(masks)} : {maskedText};
}

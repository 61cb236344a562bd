/*
 * Plays the bot: what was said is first looked up as the name of a kind of message, then held
 * against a table of patterns, and failing both it gets a hint at what to write. The answer is a
 * list of makers to be sent in order, so one reply can be a sentence followed by a card.
 */
import {cards} from '../brand/templates/cards';
import {forms} from '../brand/templates/forms';
import {findKind} from '../brand/templates/kinds';
import {type MakePayload, textPayload} from '../brand/templates/making';
import {media} from '../brand/templates/media';
import {records} from '../brand/templates/records';
import {surveys} from '../brand/templates/surveys';
import {texts} from '../brand/templates/texts';

/**
 * Wraps fixed words as a maker, so that plain sentences can stand in the same lists as the
 * templates.
 */
const text =
  (words: string): MakePayload =>
  () =>
    textPayload(words);

/** What the bot has to say to words that it knows. The first match counts. */
const answers: [words: RegExp, answer: MakePayload[]][] = [
  [/\bmenu\b|what can you do/, [texts.menu]],
  [/carousel|products?\b|\blamps?\b/, [text('These are the ones that people like best:'), cards.carousel]],
  [/\bcard\b.*\bpay|\bpay|secure/, [forms['secure form']]],
  [/\bcard\b|\border\b|parcel/, [cards.card]],
  [/returns?\b|send .*back/, [text('Nothing easier than that.'), cards['guided workflows']]],
  [/workshops?\b|\bbook/, [forms['long form']]],
  [/\bform\b|contact/, [forms['contact form']]],
  [/survey/, [surveys.survey]],
  [/feedback|rating|\brate\b/, [forms['rating with stars']]],
  [/deliver|when\b/, [texts['quick replies']]],
  [/\bsizes?\b/, [texts.long]],
  [/\bwood\b|\boil\b/, [texts.markdown]],
  [/colou?rs?|budget|gift/, [text('How much may it cost?'), cards['quick select pills']]],
  [/photos?|pictures?|images?/, [media.images]],
  [/\bcall\b|phone/, [records['incoming call']]],
  [/help|how\b/, [cards.articles]],
  [/\b(?:hi|hello|hey|good (?:morning|evening))\b/, [text('Hello! What is it about?')]],
  [/thank|great|perfect/, [text('You are welcome 🌿')]],
];

/** Answers to a word that it knows, or to the name of a kind of message, with a message of that kind. */
export function botAnswer(said: string): MakePayload[] {
  // The patterns in the table are in lower case and carry no `i` flag, so they depend on this.
  const words = said.trim().toLowerCase();
  const kind = findKind(words);
  if (kind) return [kind];
  return (
    answers.find(([pattern]) => pattern.test(words))?.[1] ?? [
      text(
        'I am not sure that I understand. Write “menu” to see what I can do, or “person” to talk to one of us.',
      ),
    ]
  );
}

/**
 * Ignores case by itself, as it is given the text as it was said.
 */
export const wantsPerson = (said: string) => /person|human|agent|somebody|someone/i.test(said);

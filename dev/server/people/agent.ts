/*
 * Plays a human agent by matching patterns against what was said and wrapping the reply in a
 * maker.
 */
import {type MakePayload, textPayload} from '../brand/templates/making';

/**
 * The first match counts, so the order matters: "When will it come?" gets the answer about
 * delivery, and the pattern for a closing question mark has to stay last.
 */
const answers: [words: RegExp, answer: string][] = [
  [/\b(?:hi|hello|hey)\b/i, 'Hello! What can I do for you?'],
  [/when|how long/i, 'If it leaves here today, it is with you the day after tomorrow.'],
  [/dent|broken|damaged|crack/i, 'I am sorry about that. I am putting a new one into the post today.'],
  [/replace|new one|shade/i, 'Consider it done. You can keep the old one for parts.'],
  [/price|cost|how much/i, 'Nothing at all, this one is on us.'],
  [/thank/i, 'With pleasure!'],
  [/\?\s*$/, 'Good question. Give me a minute, I will look it up in the workshop.'],
];

const nods = ['I see.', 'Got it, thank you.', 'Let me write that down.', 'Understood. Anything else?'];

export const isGoodbye = (said: string) => /\b(?:bye|goodbye|that is all|that's all)\b/i.test(said);

/** A person reads what was written, and nods when there is nothing to say. */
export function agentAnswer(said: string, messageCount: number): MakePayload {
  const answer = answers.find(([pattern]) => pattern.test(said))?.[1];
  // The count walks through the nods in turn: with four of them, a count of 5 gives "Got it, thank
  // you."
  return () => textPayload(answer ?? nods[messageCount % nods.length]);
}

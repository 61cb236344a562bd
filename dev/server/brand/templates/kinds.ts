import {attacks} from './attacks';
import {cards} from './cards';
import {forms} from './forms';
import type {MakePayload} from './making';
import {media} from './media';
import {records} from './records';
import {specialCards} from './specialCards';
import {suggestionKinds} from './suggestions';
import {surveys} from './surveys';
import {texts} from './texts';

/** Every kind of message that an agent or the bot can send, by the name under which a test or the page asks for it. */
export const messageKinds: Record<string, Record<string, MakePayload>> = {
  texts,
  media,
  cards,
  'special cards': specialCards,
  forms,
  records,
  surveys,
  suggestions: suggestionKinds,
  attacks,
};

const byName = new Map(Object.values(messageKinds).flatMap(kinds => Object.entries(kinds)));

export const findKind = (name: string): MakePayload | undefined => byName.get(name);

/*
 * Makes the messages in which an agent asks to see the app or offers a look at their own screen.
 * Both go through `invitation`, which holds the usual wording and lets its caller replace parts of
 * it. One entry for each of `agentScreenWays` is added at load, while the address and its room are
 * made when the message is.
 */
import {randomUUID} from 'node:crypto';
import type {Attachment} from '../../../../src/core/records';
import {agentScreenWays} from '../agentScreen';
import {linkButton, replyButton} from './buttons';
import {type MakePayload, templatePayload} from './making';

/**
 * `more` is spread last, so a given `buttons` list replaces both answers instead of joining them.
 */
const invitation =
  (more: Partial<Attachment> = {}): MakePayload =>
  ({sender}) =>
    templatePayload('CO_BROWSE_INVITE', {
      title: 'May I have a look with you?',
      description: 'I would see this app on your screen, and nothing else on your phone.',
      agentId: sender,
      buttons: [
        replyButton('co-browse-accept', 'Yes, please', {postBackHandlerType: 'ACCEPT_CO_BROWSE'}),
        replyButton('co-browse-deny', 'No, thanks', {postBackHandlerType: 'DENY_CO_BROWSE'}),
      ],
      ...more,
    });

/**
 * Spread into the entries that ask for consent; the title is HTML with a link.
 */
const terms = {tAndC: {title: 'I agree to the <a href="https://example.com/co-browsing">terms</a>'}};

/**
 * Takes the context itself for the origin, then hands it on to `invitation`, which needs the
 * sender. The room is drawn anew on each call, so two invitations do not share one.
 */
const agentScreen =
  (way: string): MakePayload =>
  context =>
    invitation({
      title: 'Shall I show you where it is?',
      description: 'You see my screen, and I see nothing of yours.',
      buttons: [
        linkButton(
          'agent-screen',
          'Look at my screen',
          `${context.world.origin}/pages/agent-screen?way=${way}&room=${randomUUID()}`,
        ),
      ],
    })(context);

/** An agent wants to look at the app, or shows their own screen in one of several ways. */
export const invitations: Record<string, MakePayload> = {
  'co-browse invite': invitation(terms),
  'co-browse invite without terms': invitation(),
  'cancelled co-browse invite': invitation({...terms, cancelled: true}),
  ...Object.fromEntries(
    agentScreenWays.map(way => [way === 'usual' ? 'agent screen' : `agent screen, ${way}`, agentScreen(way)]),
  ),
};

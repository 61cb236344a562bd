/*
 * Turns changes of the typed text into typing events and, where sneak peek is enabled, into
 * delayed peeks of the masked text. One closure, made on the first render, holds the text and the
 * pending timer and reads the current properties through `latest`, so the returned callback stays
 * the same. Emptying the input or leaving cancels the pending peek and publishes an empty one in
 * its place.
 */
import {useEffect, useState} from 'react';
import {useStore} from 'react-redux';
import {ApplicationConfig} from '../../../core/config/applicationConfig';
import {getConversationCaseId, getConversations} from '../../../state/conversations/selectors';
import type {RootState} from '../../../state/rootState';
import {getId} from '../../../state/users/chatUser';
import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {getMaskedText} from '../../composer/masking';
import {publishReplyPeek} from '../../composer/replyPeek';
import type {ChatMessagesViewProps} from '../ChatMessagesView';
import {isSneakPeekEnabled} from '../chatInputConfig';

/**
 * In milliseconds.
 */
const PEEK_INTERVAL = 1000;
const LONGEST_PEEK = 500;

interface Props extends Pick<ChatMessagesViewProps, 'conversationId' | 'chatUser' | 'sendUserTypingEvent'> {
  /** Nothing can be typed. */
  isOff?: boolean;
}

/** Tells of each change of the text, and what it is where the brand wants to see that. */
export function useTypingEvents({
  conversationId,
  chatUser,
  sendUserTypingEvent,
  isOff = false,
}: Props): (text: string) => void {
  const applicationConfig = useApplicationConfig();
  const store = useStore<RootState>();
  const latest = useLatest({conversationId, chatUser, sendUserTypingEvent, applicationConfig});

  const [typing] = useState(() => {
    let text = '';
    let nextPeek: ReturnType<typeof setTimeout> | undefined;

    // The store is read at the moment of publishing, without a subscription, so changes in it do
    // not render the component again.
    const publish = (peek: string) => {
      const {applicationConfig, chatUser, conversationId} = latest.current;
      publishReplyPeek({
        text: peek,
        conversationId,
        senderId: getId(chatUser),
        caseId: getConversationCaseId(getConversations(store.getState().chatConversations), conversationId),
        appId: ApplicationConfig.getAppId(applicationConfig),
      });
    };
    const peek = () => {
      // Cleared first, since `onInputTextChanged` starts a new timer only while this is undefined.
      nextPeek = undefined;
      const maskingConfigs = ApplicationConfig.getMaskingConfigs(latest.current.applicationConfig);
      const {maskedText} = getMaskedText({text: text.trim(), maskingConfigs});
      // No rule knows a number that is still being typed.
      const hasRules = Object.keys(maskingConfigs ?? {}).length > 0;
      // With rules present, digits that are left become X too: 'Card 4111' goes out as 'Card
      // XXXX'. The cut comes last, so that the rules see the whole text and not a number cut in
      // half.
      publish((hasRules ? maskedText.replace(/\p{N}/gu, 'X') : maskedText).slice(0, LONGEST_PEEK));
    };
    const takeBackPeek = () => {
      // The timer goes first, or it would publish the text again after the empty peek.
      clearTimeout(nextPeek);
      nextPeek = undefined;
      if (isSneakPeekEnabled()) publish('');
    };

    return {
      onInputTextChanged(next: string) {
        const before = text;
        text = next;
        const {conversationId, sendUserTypingEvent} = latest.current;
        // From '' to 'H' this sends true and from 'H' to '' false, while '' after '' sends
        // nothing.
        if (next || before) sendUserTypingEvent(Boolean(next), conversationId);
        if (!next && before) takeBackPeek();
        // `??=` keeps a timer that is already running, so steady typing does not put the peek off.
        // Blank text starts none.
        if (next.trim() && isSneakPeekEnabled()) nextPeek ??= setTimeout(peek, PEEK_INTERVAL);
      },
      leave() {
        const {conversationId, sendUserTypingEvent} = latest.current;
        if (text) sendUserTypingEvent(false, conversationId);
        text = '';
        takeBackPeek();
      },
    };
  });
  // `leave` is the cleanup: it runs on unmount and when `isOff` becomes true. It does not use
  // `this`, so it can be passed on bare.
  useEffect(() => (isOff ? undefined : typing.leave), [typing, isOff]);
  return typing.onInputTextChanged;
}

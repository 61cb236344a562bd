import {useMemo, useState} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import type {ConversationId} from '../../../core/records';
import {bindActionToPromise} from '../../../state/bindActionToPromise';
import {getDisclaimerCard} from '../../../state/conversations/chatConversation';
import {getChatConversationById} from '../../../state/conversations/chatConversationSelectors';
import type {RootState} from '../../../state/rootState';
import {useStoreDispatch} from '../../../state/useStoreDispatch';
import {conversationActions} from '../../../sync/conversations/actionCreators';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {DisclaimerCard} from './DisclaimerCard';
import {useDisclaimerAccessibility} from './useDisclaimerAccessibility';

const styles = StyleSheet.generate(({colors, styles: theme}) => ({
  holder: {
    marginBottom: 8,
    marginHorizontal: 12,
    backgroundColor: colors.backgroundPrimary,
    borderRadius: theme.chatConversation.disclaimerCard.borderRadius,
  },
}));

interface DisclaimerCardContainerProps {
  conversationId: ConversationId;
  disabled?: boolean;
}

/** The notice of a conversation, until the user closes it. When the server doesn't hear of that, it comes back. */
export function DisclaimerCardContainer({conversationId, disabled = false}: DisclaimerCardContainerProps) {
  const card = useSelector((state: RootState) =>
    getDisclaimerCard(getChatConversationById(state, conversationId)),
  );
  const dispatch = useStoreDispatch();
  const changeStatus = useMemo(
    () => bindActionToPromise(conversationActions.changeDisclaimerStatus, dispatch),
    [dispatch],
  );
  const [isBusy, setBusy] = useState(false);
  const {disclaimerRef, accessibilityConfig} = useDisclaimerAccessibility(card?.description);
  if (disabled || !card || card.disclaimerStatus) return null;

  const onAction = ({type}: {type: string}) => {
    setBusy(true);
    const done = () => setBusy(false);
    changeStatus(conversationId, type).then(done, done);
  };
  return (
    <View style={styles.holder}>
      <Accessibility.View
        ref={disclaimerRef}
        style={StyleSheet.absoluteFill}
        accessibilityConfig={accessibilityConfig}
      />
      <DisclaimerCard {...card} onAction={onAction} disabled={isBusy} />
    </View>
  );
}

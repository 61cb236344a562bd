import {useLayoutEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {isClassicSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useGetHomeScreenCards} from '../cards/homeCards';
import {useHomeConversationActions} from '../start/homeConversationActions';
import {CARD_KIND, NewConversationCard} from '../start/NewConversationCard';
import {getConversationsToShow} from './lastMessage';
import {RecentConversationsCard} from './RecentConversationsCard';

interface HomeConversationSectionProps {
  /** Fills the screen where nothing else is below. */
  conversationCardMinHeightStyle?: StyleProp<ViewStyle>;
}

/** The upper part of the home screen: the latest conversations, and the invitation to a new one. */
export function HomeConversationSection({conversationCardMinHeightStyle}: HomeConversationSectionProps) {
  const dispatch = useDispatch();
  const isClassic = isClassicSkin(useSkin());
  const onAction = useHomeConversationActions();
  const {hasHomeScreenCards, showHistoryAtBottom} = useGetHomeScreenCards();
  const conversations = useSelector((state: RootState) =>
    getConversationsToShow(getChatConversationsState(state)),
  );
  const hasConversations = conversations.length > 0;

  // Before the effects of the views inside: theirs ask for the list alone, and only one request runs at a time.
  useLayoutEffect(() => {
    dispatch(conversationActions.fetchAllConversations(true));
  }, [dispatch]);

  const recent = hasConversations && (
    <RecentConversationsCard key="recent" conversations={conversations} onAction={onAction} />
  );
  if (isClassic) {
    return (
      <>
        <NewConversationCard
          kind={hasConversations ? CARD_KIND.SMALL : CARD_KIND.LARGE}
          onAction={onAction}
        />
        {recent}
      </>
    );
  }
  const invitation = (
    <NewConversationCard
      key="new"
      kind={hasConversations || hasHomeScreenCards ? CARD_KIND.SMALL : CARD_KIND.LARGE}
      onAction={onAction}
      hasConversations={hasConversations}
    />
  );
  return (
    <View style={!hasHomeScreenCards && conversationCardMinHeightStyle}>
      {showHistoryAtBottom ? [invitation, recent] : [recent, invitation]}
    </View>
  );
}

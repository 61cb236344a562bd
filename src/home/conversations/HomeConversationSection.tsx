import {useLayoutEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import type {ChatConversation} from '../../core/records';
import {isClassicSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useGetHomeScreenCards} from '../cards/homeCards';
import {
  type HandleHomeConversationAction,
  useHomeConversationActions,
} from '../start/homeConversationActions';
import {CARD_KIND, NewConversationCard} from '../start/NewConversationCard';
import {RecentConversationsCard} from './RecentConversationsCard';
import {getFilteredConversations} from './recentConversations';

interface SectionProps {
  conversations: readonly ChatConversation[];
  onAction: HandleHomeConversationAction;
}

interface HomeConversationSectionProps {
  /** Fills the screen where nothing else is below. */
  conversationCardMinHeightStyle?: StyleProp<ViewStyle>;
}

function ClassicConversationSection({conversations, onAction}: SectionProps) {
  const hasConversations = conversations.length > 0;
  return (
    <>
      <NewConversationCard kind={hasConversations ? CARD_KIND.SMALL : CARD_KIND.LARGE} onAction={onAction} />
      {hasConversations && <RecentConversationsCard conversations={conversations} onAction={onAction} />}
    </>
  );
}

function ModernConversationSection({
  conversations,
  onAction,
  conversationCardMinHeightStyle,
}: SectionProps & HomeConversationSectionProps) {
  const {hasHomeScreenCards, showHistoryAtBottom} = useGetHomeScreenCards();
  const hasConversations = conversations.length > 0;
  const recent = hasConversations && (
    <RecentConversationsCard key="recent" conversations={conversations} onAction={onAction} />
  );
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

/** The upper part of the home screen: the latest conversations, and the invitation to a new one. */
export function HomeConversationSection(props: HomeConversationSectionProps) {
  const dispatch = useDispatch();
  const onAction = useHomeConversationActions();
  const conversations = useSelector((state: RootState) =>
    getFilteredConversations(getChatConversationsState(state)),
  );

  // Before the effects of the views inside: theirs ask for the list alone, and only one request runs at a time.
  useLayoutEffect(() => {
    dispatch(conversationActions.fetchAllConversations(true));
  }, [dispatch]);

  const Section = isClassicSkin(useSkin()) ? ClassicConversationSection : ModernConversationSection;
  return <Section {...props} conversations={conversations} onAction={onAction} />;
}

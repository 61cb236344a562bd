import {useLayoutEffect} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {shallowEqual, useDispatch, useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {isClassicSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {getConversations} from '../../state/conversations/selectors';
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
  /** Nothing as long as they are not known. */
  conversationIds: readonly ConversationId[] | undefined;
  onAction: HandleHomeConversationAction;
}

interface HomeConversationSectionProps {
  /** Fills the screen where nothing else is below. */
  conversationCardMinHeightStyle?: StyleProp<ViewStyle>;
}

function ClassicConversationSection({conversationIds, onAction}: SectionProps) {
  const hasConversations = conversationIds?.length !== 0;
  return (
    <>
      <NewConversationCard kind={hasConversations ? CARD_KIND.SMALL : CARD_KIND.LARGE} onAction={onAction} />
      {hasConversations && <RecentConversationsCard conversationIds={conversationIds} onAction={onAction} />}
    </>
  );
}

function ModernConversationSection({
  conversationIds,
  onAction,
  conversationCardMinHeightStyle,
}: SectionProps & HomeConversationSectionProps) {
  const {hasHomeScreenCards, showHistoryAtBottom} = useGetHomeScreenCards();
  const hasConversations = conversationIds?.length !== 0;
  const recent = hasConversations && (
    <RecentConversationsCard key="recent" conversationIds={conversationIds} onAction={onAction} />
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

/** A list that could not be loaded is still on its way, unless it was refused, and does not make a newcomer of the user. */
function getShownIds(state: RootState): ConversationId[] | undefined {
  const chatConversations = getChatConversationsState(state);
  const {loaded, failedLoads} = getConversations(chatConversations);
  const ids = getFilteredConversations(chatConversations).flatMap(({id}) => id ?? []);
  const isOnItsWay = !loaded || (failedLoads > 0 && Number.isFinite(failedLoads));
  return ids.length > 0 || !isOnItsWay ? ids : undefined;
}

/** The upper part of the home screen: the latest conversations, and the invitation to a new one. */
export function HomeConversationSection(props: HomeConversationSectionProps) {
  const dispatch = useDispatch();
  const onAction = useHomeConversationActions();
  const conversationIds = useSelector(getShownIds, shallowEqual);

  // Before the effects of the views inside: theirs ask for the list alone, and only one request runs at a time.
  useLayoutEffect(() => {
    dispatch(conversationActions.fetchAllConversations(true));
  }, [dispatch]);

  const Section = isClassicSkin(useSkin()) ? ClassicConversationSection : ModernConversationSection;
  return <Section {...props} conversationIds={conversationIds} onAction={onAction} />;
}

/*
 * Shows all conversations as a screen of their own, in a classic or a modern layout chosen by the
 * skin. The ids come already sorted from the store and go to a FlatList, which hands each id to a
 * row; the rows and the start button report to the same onAction. The header and the top space
 * read the same isHeaderDisabled flag, so the padding appears just when the header is gone.
 */
import type {ReactNode} from 'react';
import {FlatList, type FlatListProps, View} from 'react-native';
import {shallowEqual, useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {isClassicSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {HeaderBackButton} from '../../shell/header/HeaderBackButton';
import {headerButtonVariables} from '../../shell/header/headerButtons';
import {MinimizeButton} from '../../shell/header/SceneHeader';
import {shouldShowMinimize} from '../../shell/header/shouldShowMinimize';
import {useHeaderStyles} from '../../shell/header/useHeaderStyles';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {
  getConversations,
  getSortedConversations,
  getTotalUnreadCount,
} from '../../state/conversations/selectors';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {AppBackground} from '../../ui-foundation/kit/images/AppBackground';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {getStatusBarHeight} from '../../ui-foundation/kit/styles/styleUtils';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {StartConversationButton} from '../start/StartConversationButton';
import {ConversationRow} from './ConversationList';
import {listStyles as styles} from './listStyles';

const messages = defineMessages({yourConversations: 'Your conversations'});

const SPACE_WITHOUT_HEADER = 12;

/**
 * The sum is a plain number, so useSelector's default comparison is enough: the header renders
 * again for it only when the total changes.
 */
const getNotificationCount = (state: RootState): number =>
  getTotalUnreadCount(getConversations(getChatConversationsState(state)));

/** Nothing where the host draws a header of its own. */
function Header({children}: {children?: ReactNode}) {
  const {isHeaderDisabled} = useHeaderConfig();
  const {headerStyles, rowEdges} = useHeaderStyles(styles.header);
  const notificationCount = useSelector(getNotificationCount);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on each render, even when isHeaderDisabled changes in between.
  if (isHeaderDisabled) return null;
  return (
    <View style={headerStyles}>
      {children}
      <SafeAreaView edges={rowEdges} style={styles.headerRow}>
        <HeaderBackButton notificationCount={notificationCount} containerStyle={styles.backButton} />
        <FormattedMessage
          {...messages.yourConversations}
          numberOfLines={1}
          style={styles.headerText}
          accessibilityConfig={{accessibilityRole: accessibilityRoles.header}}
        />
        {shouldShowMinimize() && <MinimizeButton />}
      </SafeAreaView>
    </View>
  );
}

/** Without a header the content keeps clear of the status bar by itself. */
function useTopSpace(): number {
  const {isHeaderDisabled, isMessengerRenderedAsFullView} = useHeaderConfig();
  if (!isHeaderDisabled) return 0;
  // With a status bar of 24, a full view gets 12 + 24 = 36, and a view that does not fill the
  // screen gets just 12.
  return SPACE_WITHOUT_HEADER + (isMessengerRenderedAsFullView ? getStatusBarHeight() : 0);
}

interface ConversationListScreenProps {
  onAction: HandleHomeConversationAction;
}

/** All conversations, the latest activity first. */
export function ConversationListScreen({onAction}: ConversationListScreenProps) {
  const isClassic = isClassicSkin(useSkin());
  const paddingTop = useTopSpace();
  // shallowEqual compares the ids one by one, so a new array with the same ids in the same order
  // causes no render; a changed order does.
  const conversationIds = useSelector(
    (state: RootState) => getSortedConversations(getChatConversationsState(state)).ids,
    shallowEqual,
  );

  const {gradients, backgroundColor} = headerButtonVariables;
  // Both layouts spread these props and add only their own styles. With 'handled', a tap on a row
  // reaches it while the keyboard is open instead of being spent on closing the keyboard.
  const rows: FlatListProps<ConversationId> = {
    data: conversationIds,
    keyboardShouldPersistTaps: 'handled',
    // The id as key lets a row keep its state when a new message moves it up, which an index would
    // not.
    keyExtractor: id => id,
    renderItem: ({item}) => (
      <ConversationRow
        conversationId={item}
        hasSeparator
        style={isClassic ? undefined : styles.modernRow}
        onAction={onAction}
      />
    ),
  };
  const safeArea = [styles.safeArea, {paddingTop}];
  if (isClassic) {
    // The background wraps the whole screen here, and the button sits in a layer of its own after
    // the list, so it is drawn above the rows.
    return (
      <AppBackground gradients={gradients} backgroundColor={backgroundColor}>
        <Header />
        <BetweenSides isAboveBottom style={safeArea}>
          <FlatList {...rows} style={styles.classicList} contentContainerStyle={styles.classicContent} />
          <View style={styles.classicButtonLayer}>
            <StartConversationButton onAction={onAction} buttonContainerStyle={styles.classicButton} />
          </View>
        </BetweenSides>
      </AppBackground>
    );
  }

  // The background is confined to the header here, as its first child, so that the title row is
  // painted after it.
  return (
    <View style={styles.screen}>
      <Header>
        <AppBackground gradients={gradients} backgroundColor={backgroundColor} />
      </Header>
      <BetweenSides isAboveBottom style={safeArea}>
        <FlatList {...rows} style={styles.modernList} contentContainerStyle={styles.modernContent} />
        <View style={styles.modernButton}>
          <StartConversationButton onAction={onAction} />
        </View>
      </BetweenSides>
    </View>
  );
}

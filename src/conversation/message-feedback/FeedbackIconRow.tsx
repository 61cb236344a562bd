/*
 * Draws one pressable icon for each action that useMessageFeedbackActions gives for the message,
 * and hands a press back to that hook's handleAction, which sends the rating or asks for reasons
 * first. The row keeps no state of its own: which icon is chosen comes from the message's rating,
 * and whether a rating is being sent comes from the store.
 */
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {ownValue} from '../../state/ownValue';
import {getMessageFeedbackState, type RootState} from '../../state/rootState';
import type {ListEntry} from '../../templates/types';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useMessageFeedbackActions} from './useMessageFeedbackActions';

const SIZE = 14;
/** Half of the gap to the neighbour. */
const HIT_SLOP = {top: 16, bottom: 16, left: 4, right: 4};

/**
 * The gap of 8 goes with the 4 to the left and right in HIT_SLOP. Change one without the other and
 * the touch areas of the two icons overlap or leave a dead strip.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4},
});

interface FeedbackIconRowProps {
  currentMessage: ListEntry;
  /** Told when a finger comes down on a button, and when it leaves. */
  onHold: (isHeld: boolean) => void;
}

/** Like and dislike, below the newest answer of a bot and every one that was rated. */
export function FeedbackIconRow({currentMessage, onHold}: FeedbackIconRowProps) {
  const {actions, handleAction} = useMessageFeedbackActions(currentMessage);
  // Reduced to a boolean, so the row is drawn again when this flag flips and not with every change
  // of the feedback state. A message without an entry counts as not being sent.
  const isOnItsWay = useSelector((state: RootState) =>
    Boolean(ownValue(getMessageFeedbackState(state).submitFeedbackMeta, currentMessage.id)?.loading),
  );
  return (
    <View style={styles.row}>
      {actions.map(action => {
        // A chosen icon takes no more presses, and while a rating is on its way neither icon does,
        // so no second one starts from here meanwhile.
        const {id, selected, iconConfig, accessibilityConfig} = action;
        const {name, activeColor, defaultColor} = iconConfig;
        return (
          <Accessibility.Pressable
            key={id}
            hitSlop={HIT_SLOP}
            disabled={selected || isOnItsWay}
            onPressIn={() => onHold(true)}
            onPressOut={() => onHold(false)}
            onPress={() => handleAction(action)}
            accessibilityConfig={[
              accessibilityConfig,
              {accessibilityState: {selected, disabled: isOnItsWay}},
            ]}
          >
            {({pressed}) => (
              <Icon name={name} size={SIZE} color={pressed || selected ? activeColor : defaultColor} />
            )}
          </Accessibility.Pressable>
        );
      })}
    </View>
  );
}

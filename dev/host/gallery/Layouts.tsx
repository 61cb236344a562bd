/*
 * Shows the pieces that arrange or hold other content: bubbles, backgrounds, columns, a snapping
 * row, a bottom sheet and a small draggable view. The ones that need state or a ref have a
 * component of their own, and the rest stand directly in the sheet. The row and the bottom sheet
 * are driven through refs, by buttons next to them.
 */
import {useRef, useState} from 'react';
import {View} from 'react-native';
import {Accessibility} from '../../../src/ui-foundation/kit/accessible/Accessibility';
import {StyledButton} from '../../../src/ui-foundation/kit/buttons/StyledButton';
import {AppBackground} from '../../../src/ui-foundation/kit/images/AppBackground';
import {ColumnLayout} from '../../../src/ui-foundation/kit/lists/ColumnLayout';
import {SnapRow, type SnapRowHandle} from '../../../src/ui-foundation/kit/lists/SnapRow';
import {MessageBubbleWrapper} from '../../../src/ui-foundation/kit/MessageBubbleWrapper';
import {
  BaseBottomSheet,
  type BottomSheetHandle,
} from '../../../src/ui-foundation/kit/overlays/BaseBottomSheet';
import {DraggableMiniView} from '../../../src/ui-foundation/kit/overlays/DraggableMiniView';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Example, Sheet} from './Sheet';

/**
 * `own` is laid over `bubble` in the second message and changes nothing but the background, so
 * shape and padding stay the same on both sides. Its text needs a style of its own, because the
 * theme's primary colour calls for the button text colour.
 */
const styles = StyleSheet.generate(({colors, styles: theme, textTypes}) => ({
  bubble: {
    ...theme.chatMessage.secondary,
    borderRadius: theme.chatMessage.borderRadius,
    padding: 12,
    maxWidth: 240,
  },
  own: {backgroundColor: colors.primary},
  text: {...textTypes.body_S_light, color: colors.textPrimary},
  ownText: {...textTypes.body_S_light, color: colors.buttonTextPrimary},
  cell: {backgroundColor: colors.azure, borderRadius: 6, height: 28},
}));

/**
 * The double cast bypasses the type checker, so nothing here will warn if the theme's header
 * gradients change their shape. The second background below passes CSS text instead, to show the
 * other form that the prop takes.
 */
const variables = StyleSheet.generateVariables(({styles: theme}) => ({
  gradients: theme.header.gradients as unknown as string[],
}));

/**
 * The sheet keeps its own open state, and this component opens and closes it through the handle
 * alone. The optional calls do nothing while the ref is still null.
 */
function BottomSheetExample() {
  const sheet = useRef<BottomSheetHandle>(null);
  return (
    <Example name="BaseBottomSheet">
      <StyledButton
        variant="secondary"
        size="md"
        label="Show"
        buttonProps={{id: 'showSheet'}}
        onPress={() => sheet.current?.show()}
      />
      <BaseBottomSheet ref={sheet}>
        <View style={{padding: 20, gap: 12}}>
          <Accessibility.Text style={styles.text}>As high as what it holds.</Accessibility.Text>
          <StyledButton variant="primary" size="lg" label="Done" onPress={() => sheet.current?.hide()} />
        </View>
      </BaseBottomSheet>
    </Example>
  );
}

/** Cards that come to rest in the middle of the row, as far as there are others beside them. */
function SnapRowExample() {
  // The buttons move the row through this handle. The row reports back through
  // `onVisibleItemsChange`, so `visible` follows both swipes and button presses.
  const row = useRef<SnapRowHandle>(null);
  // Holds the indexes in view, counted from 0. "Back" and "On" count from the first of them: with
  // [2, 3] in view they ask for 1 and 3. "Last" asks for 5, the index of the sixth card, so it
  // must change along with the number of items.
  const [visible, setVisible] = useState<readonly number[]>([0]);
  // "Turn" switches between two widths, as when a phone is rotated: 620 - 340 = 280, and 620 - 280
  // = 340. The inset that centres a card of 260 follows from the width: (340 - 260) / 2 = 40, or
  // 10 at the narrow width. The 260 there has to match `itemWidth`, or the cards will rest off
  // centre.
  const [width, setWidth] = useState(340);
  const goTo = (index: number) => row.current?.scrollToItem(index);
  return (
    <Example name={`SnapRow, in view: ${visible}`}>
      <SnapRow
        ref={row}
        testID="snapRow"
        items={['1', '2', '3', '4', '5', '6']}
        keyOf={item => item}
        width={width}
        itemWidth={260}
        gap={8}
        restingInset={(width - 260) / 2}
        onVisibleItemsChange={setVisible}
        style={{width}}
        renderItem={item => <StyledButton variant="tertiary" size="lg" label={`Card ${item}`} />}
      />
      <View style={{flexDirection: 'row', gap: 8, marginTop: 8}}>
        <StyledButton variant="secondary" size="md" label="Back" onPress={() => goTo(visible[0] - 1)} />
        <StyledButton variant="secondary" size="md" label="On" onPress={() => goTo(visible[0] + 1)} />
        <StyledButton variant="secondary" size="md" label="Last" onPress={() => goTo(5)} />
        <StyledButton variant="secondary" size="md" label="Turn" onPress={() => setWidth(620 - width)} />
      </View>
    </Example>
  );
}

/**
 * One press handler serves both ways: it shrinks the view when the state is `EXPANDED_VIEW` and
 * expands it in any other state. The view's state and both animations come from
 * `DraggableMiniView`, so nothing is stored here. The parent needs its fixed height and hidden
 * overflow to give the drag a bounded area, and the bounds keep 8 free on every side.
 */
const MiniView = () => (
  <Example name="DraggableMiniView">
    <View style={{height: 260, overflow: 'hidden', borderRadius: 8}}>
      <DraggableMiniView
        childLayout={{width: 80, height: 110}}
        dragBounds={{top: 8, right: 8, bottom: 8, left: 8}}
        snapLocations={['TOP_LEFT', 'TOP_RIGHT', 'BOTTOM_LEFT', 'BOTTOM_RIGHT']}
        renderComponent={({draggableViewState, startShrinkAnimation, startExpandAnimation}) => (
          <Accessibility.Pressable
            id="miniView"
            onPress={draggableViewState === 'EXPANDED_VIEW' ? startShrinkAnimation : startExpandAnimation}
            style={{flex: 1, backgroundColor: '#232323', alignItems: 'center', justifyContent: 'center'}}
          >
            <Accessibility.Text style={{color: '#fff'}}>{draggableViewState}</Accessibility.Text>
          </Accessibility.Pressable>
        )}
      />
    </View>
  </Example>
);

/**
 * The cells of the column layout are empty, so their fixed height and colour are all that makes
 * them visible. Five of them in three columns leave the last row unfilled, which shows how a
 * remainder is placed.
 */
export const Layouts = () => (
  <Sheet title="Layout">
    <Example name="MessageBubbleWrapper">
      <MessageBubbleWrapper position="left">
        <View style={styles.bubble}>
          <Accessibility.Text style={styles.text}>Hello! How can we help?</Accessibility.Text>
        </View>
      </MessageBubbleWrapper>
      <MessageBubbleWrapper position="right" style={{marginTop: 8}}>
        <View style={[styles.bubble, styles.own]}>
          <Accessibility.Text style={styles.ownText}>Where is my parcel?</Accessibility.Text>
        </View>
      </MessageBubbleWrapper>
    </Example>
    <Example name="AppBackground: the header's colours, CSS text">
      <View style={{height: 70, marginBottom: 8}}>
        <AppBackground gradients={variables.gradients} />
      </View>
      <View style={{height: 40}}>
        <AppBackground gradients="linear-gradient(to right, #097a4b, #1c6cfd 40%, #dc0a4b)" />
      </View>
    </Example>
    <Example name="ColumnLayout">
      <ColumnLayout columnCount={3}>
        {[1, 2, 3, 4, 5].map(key => (
          <View key={key} style={styles.cell} />
        ))}
      </ColumnLayout>
    </Example>
    <SnapRowExample />
    <BottomSheetExample />
    <MiniView />
  </Sheet>
);

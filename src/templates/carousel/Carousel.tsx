/*
 * Shows cards in a snapping row, with an arrow at a side as long as the first or last card is out
 * of view there. The measured width drives the layout: it is kept in state and in a map shared by
 * all carousels, getCarouselGeometry turns it into card width and inset, and the row and
 * renderCard receive the results. The row reports the visible cards to follow, which updates the
 * arrows and clears the target they were moving to.
 */
import {type ReactNode, useRef, useState} from 'react';
import {View} from 'react-native';
import type {Attachment} from '../../core/records';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SnapRow, type SnapRowHandle} from '../../ui-foundation/kit/lists/SnapRow';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {GAP, getCarouselGeometry} from './carouselGeometry';
import {carouselStyles as styles, carouselVariables as variables} from './carouselStyles';

interface CarouselProps {
  cards: readonly Attachment[];
  renderCard: (card: Attachment, options: {index: number; focus: boolean; width: number}) => ReactNode;
}

const ARROW_DIRECTIONS = {LEFT: 'left', RIGHT: 'right'} as const;

/** By the width of the window: what scrolls into view again needn't be measured before it is drawn as it will be. */
const knownWidths = new Map<number, number>();

/** Cards to swipe through, with an arrow at each side where there are more. */
export function Carousel({cards, renderCard}: CarouselProps) {
  const {formatMessage} = useIntl();
  const isRTL = useIsRTL();
  const windowWidth = useOrientation().dimensions.width;
  // The window width is stored with the measurement, so that one taken before a rotation can be
  // told from a current one.
  const [measured, setMeasured] = useState<{windowWidth: number; width: number}>();
  // Starting with the first card keeps the back arrow away until the row reports something else.
  const [visible, setVisible] = useState<readonly number[]>([0]);
  const row = useRef<SnapRowHandle>(null);
  /** Where the arrows are moving to: a second press while the row moves goes on from there. */
  const target = useRef<number>(undefined);

  const isMeasured = measured?.windowWidth === windowWidth;
  // Best source first: a measurement for this window width, then what some carousel measured at
  // the same width, then the outdated one, and 0 when nothing is known, for which the geometry
  // still gives a card width.
  const width = isMeasured ? measured.width : (knownWidths.get(windowWidth) ?? measured?.width ?? 0);
  const {itemWidth, restingInset} = getCarouselGeometry(width);
  const last = cards.length - 1;

  // Indices count from 0. With five cards and card 1 first in view, two quick presses forward aim
  // at 2 and then at 3, though the row has not reported in between. The limits hold the target
  // between 0 and 4.
  const step = (by: 1 | -1) => {
    target.current = Math.min(Math.max((target.current ?? visible[0] ?? 0) + by, 0), last);
    row.current?.scrollToItem(target.current);
  };
  const follow = (indices: readonly number[]) => {
    target.current = undefined;
    setVisible(indices);
  };

  const arrow = (direction: 'left' | 'right', label: string) => {
    const isBack = direction === ARROW_DIRECTIONS.LEFT;
    // The chevron mirrors with the writing direction: back points left when isRTL is false and
    // right when it is true.
    return (
      <Accessibility.Pressable
        id={testConstants.carouselArrowButton}
        onPress={() => step(isBack ? -1 : 1)}
        accessibilityConfig={{accessibilityLabel: label}}
        style={isBack ? styles.previous : styles.next}
      >
        <Icon
          name={isBack === isRTL ? 'solid_chevron_right' : 'solid_chevron_left'}
          size={variables.arrowIconSize}
          color={variables.arrowIconColor}
        />
      </Accessibility.Pressable>
    );
  };

  // The index in the key keeps cards apart that share an id or have none. The layout width goes
  // into state as well as into the map, since writing to the map alone would not draw anything
  // anew.
  return (
    <View
      onLayout={({nativeEvent}) => {
        knownWidths.set(windowWidth, nativeEvent.layout.width);
        setMeasured({windowWidth, width: nativeEvent.layout.width});
      }}
    >
      {!visible.includes(0) && arrow(ARROW_DIRECTIONS.LEFT, formatMessage(A11Y_MESSAGES.a11y_previousItem))}
      <SnapRow
        ref={row}
        items={cards}
        keyOf={({id}, index) => `${id}_${index}`}
        width={width}
        itemWidth={itemWidth}
        gap={GAP}
        restingInset={restingInset}
        onVisibleItemsChange={follow}
        contentContainerStyle={styles.row}
        renderItem={(card, index, focus) => renderCard(card, {index, focus, width: itemWidth})}
      />
      {!visible.includes(last) && arrow(ARROW_DIRECTIONS.RIGHT, formatMessage(A11Y_MESSAGES.a11y_nextItem))}
    </View>
  );
}

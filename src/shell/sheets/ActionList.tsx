import {type ReactNode, type Ref, useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {truncate} from '../../core/utils/truncate';
import {useActionListContext} from '../../ui-foundation/contexts/ActionListContext';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ActionListItem} from './ActionListItem';
import type {HandleAction, SheetAction} from './actions';

interface ActionListProps {
  actions?: readonly (SheetAction & {id?: string})[];
  handleAction?: HandleAction;
  /** Above a list that another list has led to. */
  renderHeader?: () => ReactNode;
  selectedActionId?: string;
  isFocused?: boolean;
  /** Cuts the labels that have more letters. */
  longestLabel?: number;
  firstItemRef?: Ref<View>;
  /** `null` where the sheet itself has the padding. */
  contentStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(() => ({content: {paddingVertical: 8}}));

/** The list of a sheet. A scene's sheet is as high as the list that it shows at the moment. */
export function ActionList({
  actions = [],
  handleAction,
  renderHeader,
  selectedActionId,
  isFocused = true,
  longestLabel = Infinity,
  firstItemRef,
  contentStyle = styles.content,
}: ActionListProps) {
  const resize = useActionListContext()?.resize;
  const [headerHeight, setHeaderHeight] = useState(0);
  const [listSize, setListSize] = useState<{width: number; height: number}>();

  useEffect(() => {
    if (isFocused && listSize) resize?.({...listSize, height: listSize.height + headerHeight});
  }, [isFocused, listSize, headerHeight, resize]);

  return (
    <>
      {renderHeader && (
        <View onLayout={({nativeEvent}) => setHeaderHeight(nativeEvent.layout.height)}>{renderHeader()}</View>
      )}
      <Accessibility.ScrollView
        contentContainerStyle={contentStyle}
        onContentSizeChange={(width, height) => setListSize({width, height})}
      >
        {actions.map((action, index) => (
          <ActionListItem
            // biome-ignore lint/suspicious/noArrayIndexKey: two links of one text may be called the same
            key={index}
            ref={index === 0 ? firstItemRef : undefined}
            action={action}
            text={truncate(action.label ?? '', longestLabel)}
            isLastAction={index === actions.length - 1}
            isSelected={selectedActionId !== undefined && action.id === selectedActionId}
            handleAction={handleAction}
          />
        ))}
      </Accessibility.ScrollView>
    </>
  );
}

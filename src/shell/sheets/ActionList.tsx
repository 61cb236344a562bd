import {type ReactNode, useEffect, useState} from 'react';
import {View} from 'react-native';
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
}

const styles = StyleSheet.generate(() => ({content: {paddingVertical: 8}}));

/** The list of a sheet. The sheet is as high as the list that it shows at the moment. */
export function ActionList({
  actions = [],
  handleAction,
  renderHeader,
  selectedActionId,
  isFocused = true,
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
        contentContainerStyle={styles.content}
        onContentSizeChange={(width, height) => setListSize({width, height})}
      >
        {actions.map((action, index) => (
          <ActionListItem
            key={action.id ?? action.label}
            action={action}
            isLastAction={index === actions.length - 1}
            isSelected={selectedActionId !== undefined && action.id === selectedActionId}
            handleAction={handleAction}
          />
        ))}
      </Accessibility.ScrollView>
    </>
  );
}

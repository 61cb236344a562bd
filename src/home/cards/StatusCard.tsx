/*
 * Draws a card with the state of one service: an icon, a title and a description. The card's
 * provider id picks the widget from the store, and the widget's status code picks a translated
 * text and an icon. The title and description then have their placeholders filled from the
 * widget's fields, with the status and the time in readable form. Nothing is drawn without widget
 * data or under a skin that is not modern.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {isModernSkin} from '../../core/skins';
import {hasNoItems} from '../../core/utils/objects';
import {useSkin} from '../../shell/contexts/skin';
import {ownValue} from '../../state/ownValue';
import {getWidgetsState, type RootState} from '../../state/rootState';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {resolvePlaceholders} from '../conversations/resolvePlaceholders';
import {CardLabel} from './CardLabel';
import {cardStyles} from './cardStyles';
import type {HomeCard} from './cardTypes';
import {getStatusCodeToStatusMap, STATUS_CODE_TO_ICON, type StatusWidget} from './serviceStatus';

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  icon: {alignSelf: 'center', marginEnd: 16},
  texts: {flex: 1},
  description: {marginVertical: 2},
});

/**
 * The whole palette is kept, because the icon's colour is known only by name when the card is
 * drawn, such as 'orange' for a partial outage.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({colors}));

/** How a service of the brand is doing, as the host has told it. */
export const StatusCard = memo(function StatusCard({provider}: Pick<HomeCard, 'provider'>) {
  const {formatMessage, formatDate} = useIntl();
  const skin = useSkin();
  const widget = useSelector((state: RootState) =>
    ownValue(getWidgetsState(state).byIds, provider?.details?.id),
  ) as StatusWidget | undefined;
  // Stands after the hooks, so that a widget that arrives later does not change how many hooks
  // run.
  if (!widget || hasNoItems(widget) || !isModernSkin(skin)) return null;

  // A code that the map does not have becomes '', so the raw code does not reach the text or the
  // icon's label.
  const status = ownValue(getStatusCodeToStatusMap(formatMessage), widget.status) ?? '';
  // A missing time gives '' and is not formatted; 0 and an empty string count as missing too.
  const updatedAt = widget.updatedAt ? formatDate(new Date(widget.updatedAt), 'MMM DD, [GMT]Z') : '';
  // `status` and `updatedAt` follow the spread so that they replace the widget's raw fields. A
  // title "%%[status]" with the code MINOR_SYSTEM_OUTAGE is then filled with the translated text,
  // not with the code.
  const {title, description} = resolvePlaceholders(
    {title: widget.title, description: widget.description},
    {...widget, status, updatedAt},
  );
  // Looked up by the raw code, not by the translated text. Without a match the card shows its
  // texts alone.
  const icon = ownValue(STATUS_CODE_TO_ICON, widget.status);

  return (
    <View style={[cardStyles.container, styles.row]}>
      <CardLabel accessibilityLabel={formatMessage(A11Y_MESSAGES.a11y_statusCard)} />
      {icon && (
        <Accessibility.View
          id={testConstants.statusCardIcon}
          style={styles.icon}
          accessibilityConfig={{
            accessible: true,
            accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_dynamicGraphic, {name: status}),
          }}
        >
          <Icon name={icon.name} size={24} color={variables.colors[icon.color]} />
        </Accessibility.View>
      )}
      <View style={styles.texts}>
        <Accessibility.Text id={testConstants.statusCardTitle} style={cardStyles.title}>
          {title}
        </Accessibility.Text>
        <Accessibility.Text
          id={testConstants.statusCardDescription}
          style={[cardStyles.description, styles.description]}
        >
          {description}
        </Accessibility.Text>
      </View>
    </View>
  );
});

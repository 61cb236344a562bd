/*
 * Wraps CardTemplate for an invitation that may come with terms to agree to. Whether the user has
 * agreed is local state; it decides which buttons are handed on as disabled, and the checkbox that
 * changes it is drawn through the card's renderDescription. Presses are looked up in the
 * attachment as it arrived, not in the gated copies of its buttons.
 */
import {useMemo, useState} from 'react';
import {View} from 'react-native';
import {CheckboxField} from '../../forms/fields/checkbox/CheckboxField';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {CardDescription, CardTemplate} from './CardTemplate';
import {type CardFields, toText} from './cardFields';
import {cardStyles} from './cardStyles';
import {useHandleButtonClick} from './useHandleButtonClick';

interface InvitationFields extends CardFields {
  /** What the user agrees to before they can accept; it may hold links. */
  tAndC?: {title?: string};
  /** The invitation is no longer valid. */
  cancelled?: boolean;
}

/** An agent asks to look at the app, or offers a look at their own screen. */
export function CoBrowseInviteAttachment({
  onAction,
  attachment,
  disabled,
}: InteractiveTemplateProps<InvitationFields>) {
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  const {tAndC, cancelled = false, buttons} = attachment;
  const [hasAgreed, setHasAgreed] = useState(false);
  const terms = toText(tAndC?.title).trim();
  // Terms made of blanks were trimmed to the empty string and ask for nothing. Otherwise this
  // holds until the box is ticked, and again once it is unticked.
  const mustAgree = terms !== '' && !hasAgreed;

  // Declining needs no agreement: with the box unticked, the DENY_CO_BROWSE button stays enabled
  // and the others do not. Cancelling disables them all.
  const gatedButtons = useMemo(
    () =>
      buttons?.map(button => ({
        ...button,
        disabled: cancelled || (mustAgree && button.postBackHandlerType !== POSTBACK_TYPES.DENY_CO_BROWSE),
      })),
    [buttons, cancelled, mustAgree],
  );
  // CardDescription draws nothing for an empty text, so the checkbox can also stand alone.
  const renderDescription = ({description}: {description: string}) => (
    <>
      <CardDescription description={description} />
      <View style={cardStyles.descriptionBox}>
        <CheckboxField
          fieldName="tANDC"
          name={terms}
          value={hasAgreed}
          disabled={cancelled}
          onChange={(_, isTicked) => setHasAgreed(Boolean(isTicked))}
        />
      </View>
    </>
  );
  return (
    <CardTemplate
      card={{...attachment, buttons: gatedButtons}}
      disabled={disabled}
      handleButtonClick={handleButtonClick}
      renderDescription={terms ? renderDescription : undefined}
    />
  );
}

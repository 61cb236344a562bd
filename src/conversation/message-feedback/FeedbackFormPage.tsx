/*
 * Shows the feedback form that a configuration describes, on a page of its own inside a sheet.
 * Form keeps charge of fields, draft and submission, and hands its pieces to renderContainer,
 * where BottomSheetFormLayout arranges them. The scroll helpers connect the two: one part goes to
 * the fields through context, the rest to the layout as props.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {Form} from '../../forms/Form';
import type {FormField, FormSubmitPayload} from '../../forms/model/types';
import {useIfLandscape} from '../../shell/contexts/landscape';
import type {DraftPlace, FormDraft} from '../../sync/sending/drafts';
import {ChatScrollHelpersContext} from '../../ui-foundation/contexts/chatScrollHelpers';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFeedbackBackgroundColor} from '../../ui-foundation/theme/tokens';
import {BottomSheetFormLayout} from './BottomSheetFormLayout';
import type {FeedbackConfig} from './feedbackTypes';
import {useFeedbackButtons} from './useFeedbackButtons';
import {useSheetScrollHelpers} from './useSheetScrollHelpers';

interface FeedbackFormPageProps {
  config: FeedbackConfig;
  draft: DraftPlace<FormDraft> | undefined;
  isFocused?: boolean;
  onFeedbackSubmit?: (response: FormSubmitPayload) => void;
}

const HORIZONTAL_SPACING = 20;
/**
 * One shared array, so that a form without fields gets the same reference in each render instead
 * of a new empty list.
 */
const NO_FIELDS: FormField[] = [];

const styles = StyleSheet.generate(({colors, styles}) => ({
  page: {
    flex: 1,
    paddingHorizontal: HORIZONTAL_SPACING,
    backgroundColor: getFeedbackBackgroundColor(styles, colors),
  },
  landscapePage: {
    paddingHorizontal: HORIZONTAL_SPACING + styles.homeScreen.landscapeContainer.horizontalSpacing,
  },
}));

/** What the brand asks somebody whom an answer has not helped. */
export const FeedbackFormPage = memo(function FeedbackFormPage({
  config,
  draft,
  isFocused,
  onFeedbackSubmit,
}: FeedbackFormPageProps) {
  // May be missing, which is why the id and the fields below are read with ?. and the fields have
  // a fallback.
  const {form} = config;
  const getText = useFormattedDynamicMessage();
  const {mergeIfLandscape} = useIfLandscape();
  const buttons = useFeedbackButtons(config);
  // The helpers go into the context around the form, and what remains gives the layout its
  // scrollViewRef and holdField. Both halves must come from the same call, so that they deal with
  // the same scroll view.
  const {scrollHelpers, ...sheetScroll} = useSheetScrollHelpers();
  // Needed twice: Form takes it as its own title, and the layout uses it to decide whether to
  // render one.
  const title = getText(form, 'formTitle');

  return (
    <View style={mergeIfLandscape([styles.landscapePage], [styles.page])}>
      <ChatScrollHelpersContext value={scrollHelpers}>
        <Form
          formId={form?.formId}
          draft={draft}
          fields={form?.fields ?? NO_FIELDS}
          title={title}
          buttons={buttons}
          onAction={onFeedbackSubmit}
          renderContainer={pieces => (
            <BottomSheetFormLayout
              {...pieces}
              title={title}
              description={getText(form, 'formDescription')}
              {...sheetScroll}
              isFocused={isFocused}
            />
          )}
        />
      </ChatScrollHelpersContext>
    </View>
  );
});

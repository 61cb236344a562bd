import {useEffect} from 'react';
import {useSelector} from 'react-redux';
import type {MessageId} from '../../../core/records';
import {getFailedItemErrorLabel} from '../../../media/failureTexts';
import {useToastContext} from '../../../shell/toasts/ToastContext';
import {getFailedPressState, type RootState} from '../../../state/rootState';
import {failedPressTold} from '../../../state/templates/failedPressReducer';
import {useStoreDispatch} from '../../../state/useStoreDispatch';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';

/** Tells that a press on a message could not be sent, where no message of the user stands for it. */
export function useFailedPressToast(messageId: MessageId | undefined): void {
  const hasFailed = useSelector((state: RootState) => getFailedPressState(state) === messageId);
  const dispatch = useStoreDispatch();
  const latest = useLatest({toast: useToastContext(), ...useIntl()});

  useEffect(() => {
    if (!hasFailed) return;
    const {toast, formatMessage} = latest.current;
    toast?.showToast({message: formatMessage(getFailedItemErrorLabel(undefined, 0))});
    dispatch(failedPressTold());
  }, [hasFailed, dispatch, latest]);
}

import {useCallback, useMemo} from 'react';
import {currentClient} from '../../sync/currentClient';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useIntlContext} from '../../ui-foundation/intl/IntlProvider';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';
import {TRANSITION_TYPES} from '../navigation/sceneNames';
import {ACTION_LIST_SCENES} from '../sheets/actionListScenes';
import {useOpenActionList} from '../sheets/useOpenActionList';
import {ActionListHeader} from './ActionListHeader';
import {getSupportedLanguages, haveSameDirection, toLanguageItems} from './languages';
import {
  type HandleHeaderAction,
  type HeaderAction,
  useExecuteHomeAction,
  useHomeActionConfirmation,
} from './runAction';

/** Makes the chosen language the messenger's, after a question where the brand wants one. */
function useChangeLocaleHandler(): HandleHeaderAction {
  const {locale} = useIntlContext();
  const execute = useExecuteHomeAction<HeaderAction>({
    async onAction({id}) {
      await currentClient.get()?.updateLocale(id);
    },
    // A turn of the layout closes the messenger, and the toast would go with it.
    shouldShowSuccessMessage: ({id}) => haveSameDirection(locale, id),
  });
  const confirm = useHomeActionConfirmation<HeaderAction>({onConfirm: execute});
  return useCallback(
    (item, context) => (item.enableConfirmation ? confirm : execute)(item, context),
    [confirm, execute],
  );
}

/** The languages that the user can choose from, and their rows for an action that changes the language. */
function useLocaleActions() {
  const applicationConfig = useApplicationConfig();
  return useMemo(() => {
    const languages = getSupportedLanguages(applicationConfig);
    return {
      supportedLocales: languages.map(({id}) => id),
      getActionsConfig: (action: HeaderAction) => toLanguageItems(action, languages),
    };
  }, [applicationConfig]);
}

/** Shows the languages in the sheet in which the action was chosen, or in one of their own. */
export function useOpenLanguageList(): HandleHeaderAction {
  const {supportedLocales, getActionsConfig} = useLocaleActions();
  const {locale} = useIntlContext();
  const openActionList = useOpenActionList();
  const handleAction = useChangeLocaleHandler();

  return useCallback(
    (action, {navigation} = {}) => {
      const actions = getActionsConfig(action);
      // A few languages format their dates under another tag than their own id.
      const chosen = LocalisationManager.getApplicationLocale() ?? '';
      const sceneProps = {
        actions,
        handleAction,
        renderHeader: () => <ActionListHeader title={action.label} />,
        selectedActionId: supportedLocales.includes(chosen) ? chosen : locale,
      };
      const name = ACTION_LIST_SCENES.ActionList;
      if (navigation) navigation.navigate(name, {transitionType: TRANSITION_TYPES.FADE, ...sceneProps});
      else openActionList({actions, options: {initial: [{name, sceneProps}]}});
    },
    [supportedLocales, getActionsConfig, locale, openActionList, handleAction],
  );
}

import {type Registry, type ViewModule, wrappedModule} from '../ui-foundation/contexts/registry';

/**
 * What stands with the text of a message, by name. A view that is not registered is not drawn:
 * `TextToSpeechButton` and `FeedbackIconRow` (like and dislike). The view of a template or of a file stands in
 * `AttachmentViews`.
 */
export const viewsBesideMessage: Registry<ViewModule> = {};

export type BesideMessageName = 'TextToSpeechButton' | 'FeedbackIconRow';

export function BesideMessage({view, ...props}: {view: BesideMessageName} & Record<string, unknown>) {
  if (!Object.hasOwn(viewsBesideMessage, view)) return null;
  const {component: View} = wrappedModule(viewsBesideMessage, view);
  return <View {...props} />;
}

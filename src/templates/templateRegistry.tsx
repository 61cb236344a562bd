import {type Registry, type ViewModule, wrappedModule} from '../ui-foundation/contexts/registry';

/**
 * What stands with the text of a message, by name. A view that is not registered is not drawn:
 * `TextToSpeechButton` and `FeedbackIconRow` (like and dislike). The view of a template or of a file stands in
 * `AttachmentViews`.
 */
export const TemplateRegistry: Registry<ViewModule> = {};

export type TemplateViewName = 'TextToSpeechButton' | 'FeedbackIconRow';

export function TemplateSlot({view, ...props}: {view: TemplateViewName} & Record<string, unknown>) {
  if (!Object.hasOwn(TemplateRegistry, view)) return null;
  const {component: View} = wrappedModule(TemplateRegistry, view);
  return <View {...props} />;
}

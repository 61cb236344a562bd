import {type Registry, type ViewModule, wrappedModule} from '../ui-foundation/contexts/registry';

/**
 * What stands with the text of a message, by name. A view that is not registered is not drawn:
 * `MultiMediaAttachment` (one or more files with their text), `TextToSpeechButton` and `FeedbackIconRow` (like and
 * dislike). The view of a template or of a single file stands in `AttachmentViews`.
 */
export const TemplateRegistry: Registry<ViewModule> = {};

export type TemplateViewName = 'MultiMediaAttachment' | 'TextToSpeechButton' | 'FeedbackIconRow';

export const hasTemplateView = (view: TemplateViewName): boolean => Object.hasOwn(TemplateRegistry, view);

export function TemplateSlot({view, ...props}: {view: TemplateViewName} & Record<string, unknown>) {
  if (!hasTemplateView(view)) return null;
  const {component: View} = wrappedModule(TemplateRegistry, view);
  return <View {...props} />;
}

import {type Registry, type ViewModule, wrappedModule} from '../ui-foundation/contexts/registry';

/**
 * What a message can hold beside its text, by name. A view that is not registered is not drawn:
 * `MultiMediaAttachment` (attachments and pictures), `AttachmentRenderer` (a single one of them),
 * `TextToSpeechButton` and `FeedbackIconRow` (like and dislike).
 */
export const TemplateRegistry: Registry<ViewModule> = {};

export type TemplateViewName =
  'MultiMediaAttachment' | 'AttachmentRenderer' | 'TextToSpeechButton' | 'FeedbackIconRow';

export const hasTemplateView = (view: TemplateViewName): boolean => Object.hasOwn(TemplateRegistry, view);

export function TemplateSlot({view, ...props}: {view: TemplateViewName} & Record<string, unknown>) {
  if (!hasTemplateView(view)) return null;
  const {component: View} = wrappedModule(TemplateRegistry, view);
  return <View {...props} />;
}

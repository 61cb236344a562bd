/*
 * Ties the views of the feature folders to the names under which they are looked up. It exports
 * nothing: importing it fills the registries, which is why globalSetUp does so, and this has to
 * happen before a view is looked up. Object.assign adds to the shared registry objects in place,
 * so entries under other names stay, while a second entry under the same name replaces the first.
 * Nearly all entries are functions that return a record with the view as `component`.
 */
import {callProviders} from '../../calls/callProviders';
import {AgentScreenOverlay} from '../../cobrowse/agent-screen/AgentScreenOverlay';
import {CobrowseOverlay} from '../../cobrowse/screen-sharing/CobrowseOverlay';
import {ChatConversationContainer} from '../../conversation/containers/ChatConversationContainer';
import {ExistingConversationView} from '../../conversation/containers/ExistingConversationView';
import {NewConversationView} from '../../conversation/containers/NewConversationView';
import {FeedbackIconRow} from '../../conversation/message-feedback/FeedbackIconRow';
import {FormAttachment} from '../../forms/FormAttachment';
import {ConversationListScreen} from '../../home/conversations/ConversationListScreen';
import {Home} from '../../home/HomeScreen';
import {KBArticle} from '../../knowledge-base/article/KBArticle';
import {KnowledgeBase} from '../../knowledge-base/category/KnowledgeBase';
import {EntitiesListView} from '../../knowledge-base/entities/EntitiesListView';
import {GuidedWorkflowPage} from '../../knowledge-base/web-pages/GuidedWorkflowPage';
import {SurveyPage} from '../../knowledge-base/web-pages/SurveyPage';
import {AudioMedia} from '../../media/audio/AudioMedia';
import {DocumentMedia} from '../../media/documents/DocumentMedia';
import {VideoElement} from '../../media/html/VideoElement';
import {LocationMessage} from '../../media/location/LocationMessage';
import {LocationPicker} from '../../media/location/LocationPicker';
import {MediaPreview} from '../../media/preview/MediaPreview';
import {PhotoMedia} from '../../media/views/PhotoMedia';
import {VideoMedia} from '../../media/views/VideoMedia';
import {type AttachmentView, AttachmentViews} from '../../shell/attachments/attachmentViews';
import {
  ChatboxRegistry,
  CobrowseComponentsRegistry,
  GenericComponentsRegistry,
  VideoCallComponentsRegistry,
} from '../../shell/navigation/sceneRegistry';
import type {ShownType} from '../../state/messages/attachmentKinds';
import {viewsBesideMessage} from '../../templates/besideMessage';
import {CardAttachment} from '../../templates/card/CardAttachment';
import {CoBrowseInviteAttachment} from '../../templates/card/CoBrowseInviteAttachment';
import {CarouselAttachment, RichTextCarouselTemplate} from '../../templates/carousel/CarouselAttachment';
import {EntitiesAttachment} from '../../templates/entities/EntitiesAttachment';
import {MediaAttachment} from '../../templates/media/MediaAttachment';
import {InfoCardTemplate} from '../../templates/products/InfoCardTemplate';
import {ProductBanner} from '../../templates/products/ProductBanner';
import {ProductCard} from '../../templates/products/ProductCard';
import {ProductList} from '../../templates/products/ProductList';
import {ProductShowcaseCard} from '../../templates/products/ProductShowcaseCard';
import {QuickSelectAttachment} from '../../templates/quick-select/QuickSelectAttachment';
import {FeedbackForm} from '../../templates/rating/FeedbackForm';
import {FeedbackFormSummary} from '../../templates/rating/FeedbackFormSummary';
import {CallMessageCard} from '../../templates/records/CallMessageCard';
import {CoBrowseMessageCard} from '../../templates/records/CoBrowseMessageCard';
import {SecureFormAttachment} from '../../templates/secure-form/SecureFormAttachment';
import {SecureFormPostBack} from '../../templates/secure-form/SecureFormPostBack';
import {SecureFormSummary} from '../../templates/secure-form/SecureFormSummary';
import {TextToSpeechButton} from '../../templates/speech/TextToSpeechButton';
import {ContactDetailsFormSummary} from '../../templates/summary/ContactDetailsFormSummary';
import {SurveyAttachment} from '../../templates/survey/SurveyAttachment';
import {featureElements} from '../../ui-foundation/html/elements';

// The scenes of the feature folders. A module is loaded when its scene is drawn for the first time.
Object.assign(ChatboxRegistry, {
  // The import is read inside the function, which lets a bundler that inlines imports put off
  // loading the module. A bare `{component: Home}` would read it as soon as the app starts. The
  // key is what a scene is asked for by, so renaming one means changing those who ask as well.
  Home: () => ({component: Home}),
  ConversationListView: () => ({component: ConversationListScreen}),
  NewConversationView: () => ({component: NewConversationView}),
  ExistingConversationView: () => ({component: ExistingConversationView}),
  ChatConversationContainer: () => ({component: ChatConversationContainer}),
  SurveyPage: () => ({component: SurveyPage}),
  GuidedWorkflowPage: () => ({component: GuidedWorkflowPage}),
  EntitiesListView: () => ({component: EntitiesListView}),
  KnowledgeBase: () => ({component: KnowledgeBase}),
  KBArticle: () => ({component: KBArticle}),
  LocationPicker: () => ({component: LocationPicker}),
});
Object.assign(GenericComponentsRegistry, {
  // SharedComponents asks for these five by exactly these names, so a key that changes here has to
  // change there too.
  MediaPreview: () => ({component: MediaPreview}),
  PhotoMedia: () => ({component: PhotoMedia}),
  AudioMedia: () => ({component: AudioMedia}),
  DocumentMedia: () => ({component: DocumentMedia}),
  VideoMedia: () => ({component: VideoMedia}),
});
Object.assign(CobrowseComponentsRegistry, {
  // The two cobrowse overlays have a registry of their own, apart from the scenes of the chatbox
  // and the shared media views.
  AgentScreenOverlay: () => ({component: AgentScreenOverlay}),
  CobrowseOverlay: () => ({component: CobrowseOverlay}),
});
// A provider added to callProviders gets its overlay registered without a change here. The key is
// the provider's `name` field, not its key in callProviders, and of two providers with the same
// name the later one stays. `Overlay` is read while the loop runs, so it has to be defined by
// then; each function keeps the one of its own round.
for (const {name, Overlay} of Object.values(callProviders))
  VideoCallComponentsRegistry[name] = () => ({component: Overlay});

// Here the value is the component itself, with no function and no record around it, so
// VideoElement is read as soon as this module runs.
Object.assign(featureElements, {video: VideoElement});

// What stands with the text of a message.
Object.assign(viewsBesideMessage, {
  // These have the same shape as the scenes above, but the keys belong to viewsBesideMessage, not
  // to the types of attachments below.
  TextToSpeechButton: () => ({component: TextToSpeechButton}),
  FeedbackIconRow: () => ({component: FeedbackIconRow}),
});

// What messages carry, by its type.
Object.assign(AttachmentViews, {
  // The check at the end of this table wants exactly one entry for each ShownType: a new type
  // without a view, or a key that isn't a type, fails to compile. The four media types share one
  // view, and nothing in an entry tells which type it was found under, so MediaAttachment has to
  // learn that from what it is given when drawn.
  IMAGE: () => ({component: MediaAttachment}),
  VIDEO: () => ({component: MediaAttachment}),
  AUDIO: () => ({component: MediaAttachment}),
  DOCUMENT: () => ({component: MediaAttachment}),
  CARD: () => ({component: CardAttachment}),
  CAROUSEL: () => ({component: CarouselAttachment}),
  // Comes from the same module as the view for CAROUSEL but is a different component, so a change
  // to one of them doesn't by itself reach the other.
  RICH_TEXT_CAROUSEL: () => ({component: RichTextCarouselTemplate}),
  CO_BROWSE: () => ({component: CoBrowseMessageCard}),
  CO_BROWSE_INVITE: () => ({component: CoBrowseInviteAttachment}),
  // `submitted` names a second view beside the usual one. Three types have it: this one,
  // FEEDBACK_FORM and SECURE_FORM. The others have `component` alone.
  CONTACT_DETAILS_FORM: () => ({component: FormAttachment, submitted: ContactDetailsFormSummary}),
  FEEDBACK_FORM: () => ({component: FeedbackForm, submitted: FeedbackFormSummary}),
  GEO_LOCATION: () => ({component: LocationMessage}),
  INFO_CARD: () => ({component: InfoCardTemplate}),
  PRODUCT_BANNER: () => ({component: ProductBanner}),
  PRODUCT_CARD: () => ({component: ProductCard}),
  PRODUCT_LIST: () => ({component: ProductList}),
  PRODUCT_SHOWCASE_CARD: () => ({component: ProductShowcaseCard}),
  // Cards and pills share one view, as the media types do, so a change to QuickSelectAttachment
  // touches both.
  QUICK_SELECT_CARD: () => ({component: QuickSelectAttachment}),
  QUICK_SELECT_PILLS: () => ({component: QuickSelectAttachment}),
  QUILLMAR_ENTITIES: () => ({component: EntitiesAttachment}),
  SECURE_FORM: () => ({component: SecureFormAttachment, submitted: SecureFormSummary}),
  // A type of its own with its own view, separate from the `submitted` view of SECURE_FORM.
  SECURE_FORM_POST_BACK: () => ({component: SecureFormPostBack}),
  SURVEY: () => ({component: SurveyAttachment}),
  // One card serves this type whichever provider is used; only the overlays registered in the loop
  // above differ by provider.
  VIDEO_CHAT: () => ({component: CallMessageCard}),
} satisfies Record<ShownType, () => AttachmentView>);

import type {Registry, ViewModule} from '../../ui-foundation/contexts/registry';

/** Scenes of the home screen, the conversation, the knowledge base and the web pages, by scene name. */
export const ChatboxRegistry: Registry<ViewModule> = {};

/** Scenes that any feature opens. */
export const GenericComponentsRegistry: Registry<ViewModule> = {};

/** What calls and co-browsing draw over the scenes. */
export const VideoCallComponentsRegistry: Registry<ViewModule> = {};
export const CobrowseComponentsRegistry: Registry<ViewModule> = {};

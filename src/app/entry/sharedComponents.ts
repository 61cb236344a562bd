/*
 * Gathers shared views in one object, where each entry is a function that finds its view. Views of
 * the foundation and the shell are imported here and returned directly. The media views aren't
 * imported: they are found by name in GenericComponentsRegistry, which views.ts fills, so the
 * names here and the keys there have to agree.
 */
import {lazily} from '../../core/utils/objects';
import {StackNavigator} from '../../shell/navigation/StackNavigator';
import {GenericComponentsRegistry} from '../../shell/navigation/sceneRegistry';
import {BottomSheet} from '../../shell/sheets/BottomSheet';
import {wrapperComponent} from '../../ui-foundation/contexts/registry';
import {FormattedDate} from '../../ui-foundation/intl/FormattedDate';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {BackButton} from '../../ui-foundation/kit/buttons/BackButton';
import {EmptyScreen} from '../../ui-foundation/kit/EmptyScreen';
import {EmptyView} from '../../ui-foundation/kit/EmptyView';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {ProfileImage} from '../../ui-foundation/kit/images/ProfileImage';
import {StackedProfileImages} from '../../ui-foundation/kit/images/StackedProfileImages';
import {ThemedNetworkImage} from '../../ui-foundation/kit/images/ThemedNetworkImage';
import {ThemedProfileImage} from '../../ui-foundation/kit/images/ThemedProfileImage';
import {ColumnLayout} from '../../ui-foundation/kit/lists/ColumnLayout';
import {hideAlertBox, showAlertBox} from '../../ui-foundation/kit/overlays/AlertBox';
import {AlertBoxHost} from '../../ui-foundation/kit/overlays/AlertBoxHost';
import {DraggableMiniView} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {Whisper} from '../../ui-foundation/kit/overlays/InAppBanner';
import {SearchBar} from '../../ui-foundation/kit/SearchBar';

/**
 * The outer call only fixes the name while the object below is built; the inner function asks the
 * registry later, when the entry is read. The name is a plain string, so the compiler won't notice
 * one that has no scene.
 */
const media = (name: string) => () => wrapperComponent(GenericComponentsRegistry, name);

/** The views that screens of every kind share, by name. Each is looked up when it is read, and may read another. */
export const SharedComponents = lazily({
  // The function reads the import when it is called, not while this module is being evaluated.
  // That matters where modules import each other in a circle, since a view may not be defined yet
  // at that moment.
  ProfileImage: () => ProfileImage,
  DocumentMedia: media('DocumentMedia'),
  PhotoMedia: media('PhotoMedia'),
  VideoMedia: media('VideoMedia'),
  AudioMedia: media('AudioMedia'),
  MediaPreview: media('MediaPreview'),
  EmptyScreen: () => EmptyScreen,
  Whisper: () => Whisper,
  StackNavigator: () => StackNavigator,
  FormattedMessage: () => FormattedMessage,
  FormattedDate: () => FormattedDate,
  BottomSheet: () => BottomSheet,
  ErrorBoundary: () => ErrorBoundary,
  // Not a component itself, unlike its neighbours: a caller draws `Component` and opens or closes
  // the box with the two functions.
  AlertBox: () => ({Component: AlertBoxHost, showAlertBox, hideAlertBox}),
  ThemedNetworkImage: () => ThemedNetworkImage,
  ThemedProfileImage: () => ThemedProfileImage,
  SearchBar: () => SearchBar,
  EmptyView: () => EmptyView,
  StackedProfileImages: () => StackedProfileImages,
  ColumnLayout: () => ColumnLayout,
  DraggableMiniView: () => DraggableMiniView,
  BackButton: () => BackButton,
});

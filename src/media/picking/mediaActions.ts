/*
 * Offers the ways to attach something to a message and runs the chosen one. `getMediaActions`
 * builds the entries of the menu, and `handleMediaPickerActions` finds the picker for an entry's
 * id in `pickers`. Files from the library and the file chooser are checked against the allowed
 * types before they reach `onSuccess`; camera shots go there through `handOver` directly. The
 * callback is wrapped for the length of a pick, so a result counts only for the person who began
 * it.
 */
import {chatSession} from '../../core/chatSession';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {
  getAllowedAttachmentExtensions,
  isAttachmentTypeAllowed,
  isFileAllowed,
} from '../../core/files/allowedExtensions';
import {getFileExtension, getMimeFromExtension, getMimeFromMimeType} from '../../core/files/fileCacheInfo';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ApplicationConfigRecord} from '../../core/types';
import {namesOf} from '../../core/utils/names';
import {canChooseFiles, openFileChooser} from '../../platform/files/documentPicker';
import {MediaPicker} from '../../platform/files/mediaPicker';
import type {MediaPickerResult, PickedFile} from '../../platform/services';
import type {SheetAction} from '../../shell/sheets/actions';
import type {PickedAsset} from '../../sync/sending/attachmentProperties';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {defineMessages, formatIntlMessage} from '../../ui-foundation/intl/formatMessage';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {explainRefusal} from '../permissions';
import type {PartialIntl} from '../permissionTexts';

/** A file that the user has picked for the next message. */
export interface PickedMediaItem extends PickedAsset {
  id?: string;
}

export const MEDIA_ACTIONS = namesOf('PHOTO', 'VIDEO', 'GALLERY', 'DOCUMENT');

type MediaActionId = keyof typeof MEDIA_ACTIONS;

export interface MediaAction extends SheetAction {
  id: string;
}

const messages = defineMessages({
  takePhoto: 'Take Photo',
  takeVideo: 'Take Video',
  chooseFromLibrary: 'Choose from library',
  chooseFile: 'Choose File',
});
const refusal = defineMessages({
  info: 'Info',
  fileNotSupportedMessage: 'Upload failed. File type is not supported.',
});

/**
 * Decides both whether the document action is offered and which extensions the chooser gets, so
 * the two stay in step.
 */
const DOCUMENT_KINDS = ['AUDIO', 'PDF', 'DOC', 'DOCX', 'PPT', 'PPTX', 'TXT', 'XLS', 'XLSX'];

interface AllowedTypes {
  applicationConfig: ApplicationConfigRecord | undefined;
  /** Names of extensions; the brand's own list when left out. */
  supportedAttachmentTypes?: readonly string[];
}

/**
 * Only a missing list falls back to the brand's; an empty one is kept as it is.
 */
const allowedTypes = ({applicationConfig, supportedAttachmentTypes}: AllowedTypes) =>
  supportedAttachmentTypes ?? ApplicationConfig.getAttachmentTypes(applicationConfig);

interface MediaActionsParams extends AllowedTypes {
  intl: Pick<IntlFormatter, 'formatMessage'>;
  /** The call has the camera. */
  isVideoCallInProgress?: boolean;
}

/** The ways to attach something that the brand allows and the app has; without those that find nothing that is wanted here. */
export function getMediaActions(params: MediaActionsParams): MediaAction[] {
  const {intl, isVideoCallInProgress, applicationConfig, supportedAttachmentTypes} = params;
  // Asks the brand's list alone, which is enough for the two camera actions.
  const allows = (...kinds: string[]) =>
    isAttachmentTypeAllowed(ApplicationConfig.getAttachmentTypes(applicationConfig), ...kinds);
  // Gallery and documents must pass the brand's list and also the list of the place that asks.
  const finds = (...kinds: string[]) =>
    allows(...kinds) && isAttachmentTypeAllowed(supportedAttachmentTypes, ...kinds);

  // One key serves the label and the test id, so a new text needs an entry of the same name in
  // `testConstants`.
  const action = (id: MediaActionId, text: keyof typeof messages, iconConfig: MediaAction['iconConfig']) => ({
    id,
    iconConfig,
    label: intl.formatMessage(messages[text]),
    testId: testConstants[text],
  });
  const hasPicker = MediaPicker.isAvailable();
  // A running call takes away both camera actions; the gallery stays, as it depends on `hasPicker`
  // alone.
  const canShoot = hasPicker && !isVideoCallInProgress;
  // Each entry is an action or false, and the order here is the order of the result. The
  // conditions must be real booleans: the filter drops only false, so an undefined would stay in
  // the list.
  return [
    canShoot && allows('IMAGE') && action('PHOTO', 'takePhoto', {name: ICON_NAMES.CAMERA}),
    canShoot &&
      allows('VIDEO') &&
      action('VIDEO', 'takeVideo', {name: ICON_NAMES.VIDEO, size: 20, dynamicIconConfig: {size: 18}}),
    hasPicker && finds('IMAGE', 'VIDEO') && action('GALLERY', 'chooseFromLibrary', {name: 'gallery'}),
    canChooseFiles() && finds(...DOCUMENT_KINDS) && action('DOCUMENT', 'chooseFile', {name: 'attachment'}),
  ].filter(entry => entry !== false);
}

interface PickedFiles {
  assets: PickedMediaItem[];
}

export interface MediaPickerParams extends AllowedTypes {
  intl?: PartialIntl;
  onSuccess: (picked: PickedFiles, params: MediaPickerParams) => void;
  selectionLimit?: number;
}

/** Whoever changes their mind has picked nothing. */
function handOver({didCancel, assets = [], ...result}: MediaPickerResult, params: MediaPickerParams): void {
  // A file without an address can't be read later, so it is dropped before the count below.
  const files = assets.filter(({uri}) => uri);
  // `onSuccess` is never called with an empty list. The files are copied, so the receiver may
  // change its own without touching the picker's result.
  if (!didCancel && files.length > 0)
    params.onSuccess({...result, assets: files.map(file => ({...file}))}, params);
}

/** Pickers know photos from videos, but not a PNG from a GIF, and some let the user choose any file. */
function keepAllowed<File extends PickedFile>(files: readonly File[], params: MediaPickerParams): File[] {
  const allowed = files.filter(file => isFileAllowed(allowedTypes(params), file));
  const text = params.intl?.formatMessage ?? formatIntlMessage;
  // One alert covers all rejected files, and the rest go on: of three files with one rejected, two
  // are returned. An empty pick raises no alert, as 0 < 0 is false.
  if (allowed.length < files.length) showAlert(text(refusal.info), text(refusal.fileNotSupportedMessage));
  return allowed;
}

async function chooseFromLibrary(params: MediaPickerParams): Promise<void> {
  const allowed = allowedTypes(params);
  const hasVideos = isAttachmentTypeAllowed(allowed, 'VIDEO');
  const hasPhotos = isAttachmentTypeAllowed(allowed, 'IMAGE');
  // Both kinds give 'mixed', videos alone 'video'. Everything else gives 'photo', even when
  // neither kind is allowed.
  const mediaType = hasVideos ? (hasPhotos ? 'mixed' : 'video') : 'photo';
  const {selectionLimit} = params;
  const {assets = [], ...result} = await MediaPicker.openMediaPicker({mediaType, selectionLimit});
  // `result` still carries `didCancel`, which `handOver` needs to recognise a cancelled pick.
  handOver({...result, assets: keepAllowed(assets, params)}, params);
}

/**
 * Takes the kind when the map of pickers is built and the parameters when the user picks, so one
 * function serves photo and video.
 */
const shoot = (mediaType: 'photo' | 'video') => async (params: MediaPickerParams) => {
  const result = await MediaPicker.openCamera({mediaType});
  // CAMERA is the name of the constant, not the system's identifier. The text lookup knows both,
  // so this works without the permissions package.
  if (result.errorCode === 'permission') explainRefusal(['CAMERA'], params.intl);
  else handOver(result, params);
};

/** Phones read a file only by the very address that they have given. */
const toAsset = ({uri, fileName, fileSize, type}: PickedFile): PickedMediaItem => ({
  uri,
  title: fileName,
  fileSize,
  type: type || getMimeFromMimeType(getFileExtension(uri, fileName)),
});

async function chooseFile(params: MediaPickerParams): Promise<void> {
  const extensions = getAllowedAttachmentExtensions(allowedTypes(params), ...DOCUMENT_KINDS);
  // Extensions without a known MIME type drop out. Several can share one type, so the set below
  // passes each type once.
  const mimeTypes = extensions.map(getMimeFromExtension).filter(type => type !== undefined);
  const chosen = await openFileChooser({
    maxSelectionCount: params.selectionLimit,
    supportedMediaTypes: [...new Set(mimeTypes)],
  });
  // The check comes before `toAsset`, because it works on the picker's own fields and `toAsset`
  // turns `fileName` into `title`.
  const files = keepAllowed(chosen, params);
  // Backing out leaves no files, and so does a choice that was rejected entirely; `onSuccess`
  // isn't called in either case.
  if (files.length > 0) params.onSuccess({assets: files.map(toAsset)}, params);
}

const pickers = new Map<string, (params: MediaPickerParams) => Promise<void>>([
  [MEDIA_ACTIONS.PHOTO, shoot('photo')],
  [MEDIA_ACTIONS.VIDEO, shoot('video')],
  [MEDIA_ACTIONS.GALLERY, chooseFromLibrary],
  [MEDIA_ACTIONS.DOCUMENT, chooseFile],
]);

/**
 * Opens the picker of the chosen action. Nothing is added when the user changes their mind or a picker fails, nor for whoever
 * has signed in meanwhile: a picker can outlive the view that has opened it, and the user's stay.
 */
export async function handleMediaPickerActions(
  {id}: {id?: string},
  params: MediaPickerParams,
): Promise<void> {
  // Must be read before the picker opens: after the wait it would already be the new person, and
  // the comparison below would always hold.
  const {person} = chatSession.get();
  const onSuccess: MediaPickerParams['onSuccess'] = picked => {
    // The caller gets its own `params` back, not the copy with the wrapped callback that the
    // pickers work with.
    if (chatSession.get().person === person) params.onSuccess(picked, params);
  };
  try {
    // `onSuccess` stands after the spread so that the wrapper replaces the caller's callback. An
    // unknown or missing id finds no picker and does nothing. The `await` keeps a picker's
    // rejection inside this `try`.
    await pickers.get(id ?? '')?.({...params, onSuccess});
  } catch (error) {
    // The error ends here: the promise resolves all the same, and a caller learns of success
    // through `onSuccess` alone.
    Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'Nothing could be attached', error);
  }
}

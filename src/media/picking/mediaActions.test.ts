/*
 * Tests what becomes of a picked file or a refused camera, from the chosen action to `onSuccess`
 * or an alert. The pickers are mocked, so each test sets their answer before it calls
 * `handleMediaPickerActions`.
 */
import {expect, test, vi} from 'vitest';
import {chatSession} from '../../core/chatSession';
import {openFileChooser} from '../../platform/files/documentPicker';
import {MediaPicker} from '../../platform/files/mediaPicker';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {handleMediaPickerActions} from './mediaActions';

vi.mock('../../platform/files/documentPicker');
vi.mock('../../platform/files/mediaPicker');
// Puts the tests in an app that lacks the package for permissions.
vi.mock('../../platform/providers/optionalPermissions', () => ({OptionalPermissions: undefined}));
// With `spy` the real alert code still runs and its calls are recorded.
vi.mock('../../ui-foundation/kit/overlays/AlertBox', {spy: true});

test.each([
  'content://com.android.externalstorage.documents/document/primary%3ADownload%2Fmy%20bill.pdf',
  'file:///tmp/my%20bill%20%232.pdf',
])('a picked document keeps the address that can be opened: %s', async uri => {
  // The escapes %20, %23 and %2F must survive: decoded, the address would be a different one.
  vi.mocked(openFileChooser).mockResolvedValue([{uri, fileName: 'my bill.pdf', type: 'application/pdf'}]);
  const onSuccess = vi.fn();
  await handleMediaPickerActions({id: 'DOCUMENT'}, {applicationConfig: undefined, onSuccess});
  expect(onSuccess.mock.calls[0]?.[0].assets[0].uri).toBe(uri);
});

test.each([
  ['song.mp3', 'audio/mpeg'],
  ['recording.mp4', 'audio/mp4'],
  ['noise.wav', 'audio/*'],
  ['table.csv', 'application/vnd.ms-excel'],
  ['bill.pdf', 'application/pdf'],
  ['notes.md', 'text/plain'],
])('%s goes out as %s when the picker does not tell its type', async (fileName, expected) => {
  // This address has no extension, so the type can come from `fileName` alone.
  vi.mocked(openFileChooser).mockResolvedValue([{uri: 'content://documents/document/31', fileName}]);
  const onSuccess = vi.fn();
  await handleMediaPickerActions({id: 'DOCUMENT'}, {applicationConfig: undefined, onSuccess});
  expect(onSuccess.mock.calls[0]?.[0].assets[0].type).toBe(expected);
});

test('what somebody has picked is nothing to whoever signs in meanwhile', async () => {
  // The session ends while the chooser is still open, after the handler has noted who started it.
  vi.mocked(openFileChooser).mockImplementation(async () => {
    chatSession.end();
    return [{uri: 'content://documents/document/31', fileName: 'bill.pdf'}];
  });
  const onSuccess = vi.fn();
  await handleMediaPickerActions({id: 'DOCUMENT'}, {applicationConfig: undefined, onSuccess});
  expect(onSuccess).not.toHaveBeenCalled();
});

test('who has refused the camera is told so, also without the package for permissions', async () => {
  // The refusal comes as a result, not as an exception, and its text is found by the name CAMERA
  // without any system constant.
  vi.mocked(MediaPicker.openCamera).mockResolvedValue({errorCode: 'permission'});
  await handleMediaPickerActions({id: 'PHOTO'}, {applicationConfig: undefined, onSuccess: vi.fn()});
  expect(vi.mocked(showAlert).mock.lastCall?.[0]).toBe('Camera access is required for this feature');
});

/*
 * Makes messages with pictures, films, recordings, documents and places. Small builders return one
 * attachment each, and `files` turns a function that lists them into a `MakePayload`. Addresses
 * are put together from the origin of the world in the context, so they are known no sooner than
 * the message is made. Several entries are awkward on purpose, with files that do not exist, equal
 * titles or odd characters in an address.
 */
import type {FileAttachment} from '../../../../src/core/records';
import {type MakePayload, type MakingContext, picture, textPayload} from './making';

/**
 * The size is the same for each picture and is not read from the file.
 */
const image = (context: MakingContext, name: string, title: string): FileAttachment => ({
  type: 'IMAGE',
  url: picture(context, name),
  title,
  width: 640,
  height: 480,
});

/**
 * `images` takes from the front, so the order decides what the smaller sets show. `sevenImages`
 * needs all seven names.
 */
const PICTURES = ['lamp', 'vase', 'mug', 'plant', 'blanket', 'shop-window', 'workshop'];

/**
 * A count of 2 gives the lamp and the vase. Asking for more than there are names returns fewer
 * pictures, without an error.
 */
const images = (context: MakingContext, count: number): FileAttachment[] =>
  PICTURES.slice(0, count).map(name => image(context, `${name}.png`, `${name}.png`));

/**
 * The default address is worked out from the context at each call. A caller with another address,
 * like `missingFiles`, still gets the usual title and preview.
 */
const video = (
  context: MakingContext,
  url = `${context.world.origin}/pictures/glazing.mp4`,
): FileAttachment => ({
  type: 'VIDEO',
  url,
  previewImageUrl: picture(context, 'workshop.png'),
  title: 'glazing.mp4',
  width: 640,
  height: 480,
});

const recording = (context: MakingContext, name = 'voice-note.wav'): FileAttachment => ({
  type: 'AUDIO',
  url: `${context.world.origin}/generated/${name}`,
  title: name,
  mimeType: 'audio/wav',
});

/**
 * The path goes into the address unencoded. `percentInName` relies on that: its bare `%` is no
 * valid escape, and `decodeURIComponent` would throw on it. Without a title, the path is shown.
 */
const pdf = (context: MakingContext, path: string, title = path): FileAttachment => ({
  type: 'DOCUMENT',
  url: `${context.world.origin}/generated/${path}`,
  title,
  documentType: 'PDF',
});

/**
 * Waits for the context before it calls `make`, so the list is new for each message.
 */
const files =
  (make: (context: MakingContext) => FileAttachment[], text = ''): MakePayload =>
  context =>
    textPayload(text, {mediaAttachments: make(context)});

export const media: Record<string, MakePayload> = {
  image: context => textPayload('', {mediaAttachments: [image(context, 'lamp.png', 'alder-lamp.png')]}),
  images: files(context => images(context, 5), 'These would go well together:'),
  twoImages: files(context => images(context, 2)),
  threeImages: files(context => images(context, 3)),
  fourImages: files(context => images(context, 4)),
  sevenImages: files(context => images(context, 7)),
  largePhoto: files(context => [
    {
      ...image(context, 'workshop-photo.jpg', 'workshop-photo.jpg'),
      previewImageUrl: picture(context, 'workshop.png'),
    },
  ]),
  video: files(context => [video(context)]),
  audio: files(context => [recording(context)]),
  document: files(context => [pdf(context, 'invoice-HR-20418.pdf')]),
  mixedMedia: files(context => [
    ...images(context, 1),
    video(context),
    recording(context),
    pdf(context, 'invoice-HR-20418.pdf'),
  ]),
  sameNames: files(context => [
    pdf(context, 'HR-20418/invoice.pdf', 'invoice.pdf'),
    pdf(context, 'HR-20977/invoice.pdf', 'invoice.pdf'),
  ]),
  /** No app of the device opens it. */
  unknownFile: files(context => [{...pdf(context, 'floor-plan.dwg'), documentType: 'DOCUMENT'}]),
  percentInName: files(context => [pdf(context, 'receipt?name=100%.pdf', '100%.pdf')]),
  signedAddress: files(context => [pdf(context, `receipt?signature=${'4f1c'.repeat(60)}`, 'receipt')]),
  missingFiles: files(context => [
    image(context, 'nothing-here.png', 'nothing-here.png'),
    video(context, picture(context, 'nothing-here.mp4')),
    {...recording(context), url: picture(context, 'nothing-here.wav')},
  ]),
  // The film is part of the text here, and there is no media attachment.
  htmlVideo: context =>
    textPayload(
      `<p>This is how we glaze:</p><video width="320" height="180" src="${context.world.origin}/pictures/glazing.mp4"></video>`,
    ),
  // Has a word where a number belongs and no longitude, in contrast to `location`.
  unknownLocation: () =>
    textPayload('', {attachment: {type: 'GEO_LOCATION', templateType: true, latitude: 'north'}}),
  location: () =>
    textPayload('', {
      attachment: {
        type: 'GEO_LOCATION',
        templateType: true,
        latitude: 51.5274,
        longitude: -0.0777,
        accuracy: 12,
      },
    }),
};

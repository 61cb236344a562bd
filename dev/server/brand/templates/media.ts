import type {FileAttachment} from '../../../../src/core/records';
import {type MakePayload, type MakingContext, picture, textPayload} from './making';

const image = (context: MakingContext, name: string, title: string): FileAttachment => ({
  type: 'IMAGE',
  url: picture(context, name),
  title,
  width: 640,
  height: 480,
});

export const media: Record<string, MakePayload> = {
  image: context => textPayload('', {mediaAttachments: [image(context, 'lamp.svg', 'alder-lamp.svg')]}),
  images: context =>
    textPayload('These would go well together:', {
      mediaAttachments: [
        image(context, 'lamp.svg', 'alder-lamp.svg'),
        image(context, 'vase.svg', 'tall-vase.svg'),
        image(context, 'mug.svg', 'morning-mug.svg'),
        image(context, 'plant.svg', 'snake-plant.svg'),
        image(context, 'blanket.svg', 'wool-blanket.svg'),
      ],
    }),
  video: context =>
    textPayload('', {
      mediaAttachments: [
        {
          type: 'VIDEO',
          url: `${context.world.origin}/pictures/glazing.webm`,
          previewImageUrl: picture(context, 'workshop.svg'),
          title: 'glazing.webm',
          width: 640,
          height: 480,
        },
      ],
    }),
  audio: context =>
    textPayload('', {
      mediaAttachments: [
        {
          type: 'AUDIO',
          url: `${context.world.origin}/generated/voice-note.wav`,
          title: 'voice-note.wav',
          mimeType: 'audio/wav',
        },
      ],
    }),
  document: context =>
    textPayload('', {
      mediaAttachments: [
        {
          type: 'DOCUMENT',
          url: `${context.world.origin}/generated/invoice-HR-20418.pdf`,
          title: 'invoice-HR-20418.pdf',
          documentType: 'PDF',
        },
      ],
    }),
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

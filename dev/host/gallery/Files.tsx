/*
 * Draws the gallery's sheet of attachments: audio, video, documents and locations. Each component
 * gets hand-written props, with files from the page's own origin, and some examples show a case
 * that goes wrong or is not finished.
 */
import {View} from 'react-native';
import {AudioMedia} from '../../../src/media/audio/AudioMedia';
import {TextToSpeechProvider} from '../../../src/media/audio/TextToSpeechProvider';
import {DocumentMedia} from '../../../src/media/documents/DocumentMedia';
import {LocationMessage} from '../../../src/media/location/LocationMessage';
import {VideoThumbnail} from '../../../src/media/views/VideoThumbnail';
import {Example, Sheet} from './Sheet';

/**
 * Makes an absolute address under `/generated/` and uses the same name as the file name shown.
 */
const made = (name: string) => ({source: `${location.origin}/generated/${name}`, filename: name});

/**
 * The outgoing example below leaves out `creationTime`, which is what sets it apart from a sent
 * message.
 */
const sent = {id: 'sent', creationTime: 1};

/**
 * Each audio example has its own message id, and the missing one points to a different folder. For
 * the documents the type is lowercased into the name, so EXCEL asks for `excel-invoice.pdf`; all
 * four names end in .pdf, and only `documentType` tells the kinds apart. The second latitude is
 * the word 'north', which is no number.
 */
export const Files = () => (
  <Sheet title="Files and places">
    <TextToSpeechProvider>
      <Example name="AudioMedia: sent, missing, on its way">
        <AudioMedia media={{type: 'AUDIO', ...made('voice-note.wav')}} currentMessage={sent} />
        <AudioMedia
          media={{type: 'AUDIO', source: `${location.origin}/pictures/no.wav`, filename: 'Long ago.wav'}}
          currentMessage={{...sent, id: 'missing'}}
        />
        <AudioMedia media={{type: 'AUDIO', ...made('voice-note.wav')}} currentMessage={{id: 'outgoing'}} />
      </Example>
    </TextToSpeechProvider>
    <Example name="VideoThumbnail">
      <View style={{width: 160, height: 120}}>
        <VideoThumbnail
          mediaItem={{
            source: `${location.origin}/pictures/glazing.mp4`,
            previewImage: `${location.origin}/pictures/workshop.png`,
          }}
        />
      </View>
    </Example>
    <Example name="DocumentMedia">
      {['PDF', 'EXCEL', 'PRESENTATION', 'DOC'].map(documentType => (
        <DocumentMedia
          key={documentType}
          shouldPlayMedia
          media={made(`${documentType.toLowerCase()}-invoice.pdf`)}
          attachment={{type: 'DOCUMENT', documentType}}
        />
      ))}
    </Example>
    <Example name="LocationMessage: a place, and coordinates that are none">
      {[51.5274, 'north'].map(latitude => (
        <View key={latitude} style={{height: 150, marginBottom: 12}}>
          <LocationMessage attachment={{latitude, longitude: -0.0777}} position="left" />
        </View>
      ))}
    </Example>
  </Sheet>
);

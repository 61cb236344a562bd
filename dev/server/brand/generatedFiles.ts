/** Small files that are quicker made than kept. */

const SAMPLE_RATE = 16_000;
const NOTES = [523.25, 659.25, 783.99, 1046.5];
const NOTE_SECONDS = 1.2;

/** Four soft notes, for everything that has a sound. Each tune has them in another order. */
export function voiceNote(tune = 0): Buffer {
  // Four notes of 1.2 seconds at 16,000 samples a second make 76,800 samples.
  const samples = Math.floor(SAMPLE_RATE * NOTE_SECONDS * NOTES.length);
  // A 44-byte WAV header, then two bytes for each 16-bit mono sample. The sizes written at 4 and
  // 40 must agree with this length.
  const wave = Buffer.alloc(44 + samples * 2);
  wave.write('RIFF', 0);
  wave.writeUInt32LE(36 + samples * 2, 4);
  wave.write('WAVEfmt ', 8);
  wave.writeUInt32LE(16, 16);
  wave.writeUInt16LE(1, 20);
  wave.writeUInt16LE(1, 22);
  wave.writeUInt32LE(SAMPLE_RATE, 24);
  wave.writeUInt32LE(SAMPLE_RATE * 2, 28);
  wave.writeUInt16LE(2, 32);
  wave.writeUInt16LE(16, 34);
  wave.write('data', 36);
  wave.writeUInt32LE(samples * 2, 40);
  for (let index = 0; index < samples; index += 1) {
    const time = index / SAMPLE_RATE;
    const note = Math.floor(time / NOTE_SECONDS);
    // The step is 1 for even tunes and 3 for odd ones; neither shares a factor with 4, so each
    // note sounds once. Tune 1 plays positions 1, 0, 3, 2. Tunes repeat after four, and `tune`
    // should be a whole number from 0 up.
    const pitch = NOTES[(note * (1 + 2 * (tune % 2)) + tune) % NOTES.length];
    const fading = Math.exp(-3 * (time - note * NOTE_SECONDS));
    wave.writeInt16LE(Math.round(9000 * fading * Math.sin(2 * Math.PI * pitch * time)), 44 + index * 2);
  }
  return wave;
}

/** One page with a few lines of text. */
export function invoicePdf(number = 'HR-20418'): Buffer {
  const lines = [
    'Hazel & Reed',
    '',
    `Invoice ${number}`,
    '1 x Alder lamp, sand, 78.00 GBP',
    '',
    'Paid. Thank you!',
  ];
  const text = lines.map(line => `(${line}) Tj T*`).join('\n');
  const stream = `BT /F1 18 Tf 26 TL 72 740 Td\n${text}\nET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${stream.length}>>stream\n${stream}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // The offset is counted in characters, which equals bytes because the file is written as
    // Latin-1. The first object starts at 9, right after the header line.
    const place = file.length;
    file += `${index + 1} 0 obj${object}endobj\n`;
    // Entries of the cross-reference table must be exactly 20 bytes long, hence the padding and
    // the space before the line break.
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}

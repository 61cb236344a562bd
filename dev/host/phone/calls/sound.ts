/** The voices of a pretend call: the agent hums, and how loud the user is can be read. */
export function startSound() {
  // Made at the first sound and then kept, for the hum and the meter alike.
  let context: AudioContext | undefined;
  let voice: {gain: GainNode; stop: () => void} | undefined;
  let ear: {analyser: AnalyserNode; samples: Uint8Array<ArrayBuffer>; source: AudioNode} | undefined;
  let isSpeakerOn = true;

  const audio = () => {
    context ??= new AudioContext();
    // Browsers may hold a context suspended until the user has done something, so each use asks
    // again.
    void context.resume();
    return context;
  };
  const loudness = () => (isSpeakerOn ? 0.05 : 0.01);

  return {
    isSpeakerOn: () => isSpeakerOn,
    setSpeaker(isOn: boolean) {
      isSpeakerOn = isOn;
      // Changes a hum that is already running. Otherwise the next one starts with the right
      // loudness.
      if (voice) voice.gain.gain.value = loudness();
    },

    speak(isSpeaking: boolean) {
      // Asking for the present state does nothing, so callers may repeat themselves without
      // starting a second hum.
      if (isSpeaking === Boolean(voice)) return;
      if (!isSpeaking) {
        voice?.stop();
        voice = undefined;
        return;
      }
      const output = audio();
      const [tone, tune, depth, gain] = [
        output.createOscillator(),
        output.createOscillator(),
        output.createGain(),
        output.createGain(),
      ];
      tone.frequency.value = 180;
      tune.frequency.value = 1.5;
      depth.gain.value = 40;
      gain.gain.value = loudness();
      // The slow oscillator swings between -1 and 1, times 40, added to 180: the pitch wavers
      // between 140 and 220 Hz.
      tune.connect(depth).connect(tone.frequency);
      tone.connect(gain).connect(output.destination);
      tone.start();
      tune.start();
      voice = {
        gain,
        stop() {
          tone.stop();
          tune.stop();
          gain.disconnect();
        },
      };
    },

    listenTo(track: MediaStreamTrack | undefined) {
      ear?.source.disconnect();
      ear = undefined;
      if (!track) return;
      const input = audio();
      const analyser = input.createAnalyser();
      const source = input.createMediaStreamSource(new MediaStream([track]));
      // Goes no further than the analyser, so the user does not hear their own voice.
      source.connect(analyser);
      ear = {analyser, source, samples: new Uint8Array(analyser.fftSize)};
    },

    /** From 0 to 1. */
    heard(): number {
      if (!ear) return 0;
      ear.analyser.getByteTimeDomainData(ear.samples);
      // Silence is 128 in byte samples. A loudest sample of 192 gives 64 / 128 = 0.5, and one of 0
      // gives 1.
      return Math.max(...ear.samples.map(sample => Math.abs(sample - 128))) / 128;
    },
  };
}

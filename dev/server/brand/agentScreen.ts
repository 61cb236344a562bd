/** Where the vendor's module finds its server, as the handshake tells. */
export const SHARING_PATH = '/api/screen-sharing';

/** How a page with the agent's screen can behave. */
export const agentScreenWays = ['usual', 'slow', 'never', 'early', 'emptyFirst', 'endsTwice'] as const;

/**
 * A wide moving picture with sound: the agent's own desk. It tells its window when the picture is there, and when the
 * agent has stopped.
 */
export const agentScreenPage = (way: string, room: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<title>The agent's screen</title>
<style>
  html, body { height: 100%; margin: 0; background: #16181a; }
  video { display: block; width: 100%; height: 100%; object-fit: contain; }
</style>
<video playsinline></video>
<script>
const way = ${JSON.stringify(way)};
const video = document.querySelector('video');

function tell(event, data) {
  window.postMessage({event, data}, '*');
  if (parent !== window) parent.postMessage(JSON.stringify({event, data}), '*');
}

function drawDesk() {
  const canvas = Object.assign(document.createElement('canvas'), {width: 960, height: 540});
  const pen = canvas.getContext('2d');
  const box = (x, y, width, height, colour) => { pen.fillStyle = colour; pen.fillRect(x, y, width, height); };
  const write = (text, x, y, size, colour) => {
    pen.fillStyle = colour;
    pen.font = size + 'px Roboto, sans-serif';
    pen.fillText(text, x, y);
  };
  let step = 0;
  setInterval(() => {
    step += 1;
    box(0, 0, 960, 540, '#f4efe6');
    box(0, 0, 960, 56, '#2f6b52');
    write('Hazel & Reed: your order', 24, 37, 24, '#fff');
    ['Alder lamp', 'Reed vase', 'Morning mug'].forEach((name, row) => {
      box(40, 90 + row * 110, 560, 90, '#fff');
      write(name, 64, 142 + row * 110, 24, '#22302a');
      box(460, 115 + row * 110, 110, 40, row === 1 ? '#c9714d' : '#d9e3dc');
      write('Return', 482, 142 + row * 110, 20, row === 1 ? '#fff' : '#22302a');
    });
    write('Press here', 660, 250, 26, '#c9714d');
    const x = 515 + Math.cos(step / 18) * 90;
    const y = 245 + Math.sin(step / 18) * 60;
    pen.beginPath();
    pen.moveTo(x, y);
    pen.lineTo(x, y + 30);
    pen.lineTo(x + 9, y + 22);
    pen.lineTo(x + 21, y + 22);
    pen.closePath();
    pen.fillStyle = '#111';
    pen.fill();
  }, 40);
  return canvas.captureStream(25).getVideoTracks();
}

function hum() {
  const sound = new AudioContext();
  const voice = new OscillatorNode(sound, {frequency: 220});
  const ear = sound.createMediaStreamDestination();
  voice.connect(new GainNode(sound, {gain: 0.01})).connect(ear);
  voice.start();
  return ear.stream.getAudioTracks();
}

async function show() {
  video.srcObject = new MediaStream([...drawDesk(), ...hum()]);
  video.addEventListener('playing', () => {
    if (way === 'emptyFirst') tell('screen', {width: 0, height: 0});
    setTimeout(() => tell('screen', {width: video.videoWidth, height: video.videoHeight}), way === 'emptyFirst' ? 800 : 0);
  }, {once: true});
  // Nobody has touched anything after a reload, and then only a silent film may begin.
  await video.play().catch(() => { video.muted = true; return video.play(); });
}

if (way === 'early') tell('screen', {width: 960, height: 540});
if (way !== 'never') setTimeout(show, way === 'slow' ? 4000 : 0);

const watch = setInterval(async () => {
  const answer = await fetch('/pages/agent-screen/state?room=' + ${JSON.stringify(encodeURIComponent(room))}).catch(() => {});
  if (!answer || !answer.ok || await answer.json()) return;
  clearInterval(watch);
  tell('session', {state: 'ended'});
  if (way === 'endsTwice') tell('session', {state: 'ended'});
}, 500);
</script>
</html>`;

/*
 * Shows one person of the shared call line: the user's own camera in a video element, anybody else
 * as a face drawn on a canvas. LinePicture looks the person up while it renders and does not
 * subscribe, so its parent has to render again when that answer may change. Below it the pictures
 * keep themselves current, the user's through line events and the agent's through animation
 * frames, and both let go in the cleanup of their effect.
 */
import {useEffect, useRef} from 'react';
import {line} from './line';

const COLOURS = ['#3d6b5c', '#7a5230', '#44507a'];
/** As slow as a camera on a bad line. */
const PICTURE_INTERVAL = 60;
const fill = {position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover'} as const;

/** What somebody on the line sends: the user's camera, or an agent who moves. */
export function LinePicture({personId}: {personId: string | undefined}) {
  const person = line.find(personId);
  if (!person) return null;
  // Comparing by identity works because `find` and `me` hand out the same object, not copies.
  return person === line.me() ? <OwnPicture /> : <AgentPicture name={person.name} />;
}

function OwnPicture() {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    const show = () => {
      const track = line.cameraTrack();
      if (video.current) video.current.srcObject = track ? new MediaStream([track]) : null;
    };
    // A subscription tells only of later events, so a camera that is on already has to be shown
    // now.
    show();
    return line.subscribe(show);
  }, []);
  return <video ref={video} autoPlay muted playsInline style={fill} />;
}

/** A face that sways and speaks. The bar at its side is what it hears of the user. */
function AgentPicture({name}: {name: string}) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const pen = canvas.current?.getContext('2d');
    if (!pen) return;
    const {width, height} = pen.canvas;
    // A name that ends in 7 gives 7 % 3 = 1, the second colour.
    const colour = COLOURS[Number(name.at(-1)) % COLOURS.length];
    let frame = 0;
    let drawn = 0;
    const draw = (now: number) => {
      frame = requestAnimationFrame(draw);
      // The next frame is requested above, so skipping this one does not end the loop.
      if (now - drawn < PICTURE_INTERVAL) return;
      drawn = now;
      const sway = Math.sin(now / 700) * 12;
      const mouth = 4 + Math.abs(Math.sin(now / 130)) * 8;
      pen.fillStyle = colour;
      pen.fillRect(0, 0, width, height);
      const disc = (x: number, y: number, across: number, high: number, style: string) => {
        pen.fillStyle = style;
        pen.beginPath();
        pen.ellipse(x, y, across, high, 0, 0, 2 * Math.PI);
        pen.fill();
      };
      const middle = width / 2 + sway;
      disc(width / 2 + sway / 2, height, 90, 110, '#d9e3dc');
      disc(middle, height / 2, 52, 66, '#e8c4a0');
      disc(middle, height / 2 - 50, 54, 26, '#4a3426');
      disc(middle - 18, height / 2 - 8, 5, 5, '#2b2b2b');
      disc(middle + 18, height / 2 - 8, 5, 5, '#2b2b2b');
      disc(middle, height / 2 + 28, 14, mouth, '#8c3b3b');
      pen.fillStyle = '#9be29b';
      // Loudness from 0 to 1 becomes 0 to 120 pixels. The foot of the bar stays at 240: with 0.5
      // it is 60 high and starts at 180.
      const heard = line.heard() * 120;
      pen.fillRect(width - 18, height / 2 + 60 - heard, 8, heard);
    };
    frame = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(frame);
  }, [name]);
  return <canvas ref={canvas} width={240} height={360} style={fill} />;
}

import { join } from 'node:path';

import { ffmpeg } from './sound.ts';

const CODING = ['-c:v', 'libx264', '-preset', 'veryslow', '-pix_fmt', 'yuv420p', '-movflags', '+faststart'];
const WRITE = 'drawtext=font=Open Sans:fontcolor=white';
const SIGN = 'drawtext=font=DejaVu Sans:fontcolor=0xffd166';

/** Films that tell what they show, so that one can see whether a player is where it says. */
export function filmMeasures(media: string): void {
  // The first frame is number 0, as in the field that leads to a frame.
  const number = `${WRITE}:text='%{eif\\:n\\:d}':fontsize=120:x=(w-tw)/2:y=(h-th)/2`;
  const hand = `${SIGN}:text=●:x=mod(n\\,25)*12+6:y=16:fontsize=18`;
  draw('0x0d2f52:s=320x180:r=25:d=24', [number, hand], ['-crf', '32', '-g', '25'], join(media, 'frames.mp4'));

  // Its length is no whole number of the steps in which players take thumbnails.
  const time = `${WRITE}:text='%{pts\\:gmtime\\:0\\:%M\\\\\\:%S}':fontsize=64:x=(w-tw)/2:y=(h-th)/2`;
  draw('0x3b2a4a:s=320x180:r=1:d=741', [time], ['-crf', '34', '-g', '30'], join(media, 'long.mp4'));

  // The whole horizon, from one edge to the other.
  const corners = ['South', 'West', 'North', 'East'].map(
    (name, index) => `${WRITE}:text=${name}:fontsize=48:x=${index * 256 + 128}-tw/2:y=230`,
  );
  const sky = [
    'drawgrid=w=64:h=64:t=1:c=0x5fb7c0',
    'drawbox=y=256:h=256:color=0x3b6e4f@0.6:t=fill',
    ...corners,
  ];
  const sun = `${SIGN}:text=●:x=n*4:y=110:fontsize=64`;
  draw('0x0d2f52:s=1024x512:r=10:d=8', [...sky, sun], ['-crf', '32'], join(media, 'horizon.mp4'));
}

function draw(ground: string, drawings: string[], coding: string[], target: string): void {
  ffmpeg('-f', 'lavfi', '-i', `color=${ground}`, '-vf', drawings.join(','), ...CODING, ...coding, target);
}

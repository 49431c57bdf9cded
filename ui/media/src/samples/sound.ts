const RATE = 8000;
const HEADER = 44;

/** The address of a quiet tone of some seconds, for states and tests. */
export function makeSound(seconds: number): string {
  const samples = Math.round(seconds * RATE);
  const file = new DataView(new ArrayBuffer(HEADER + samples));
  const write = (offset: number, text: string) =>
    new Uint8Array(file.buffer).set(new TextEncoder().encode(text), offset);
  write(0, 'RIFF');
  file.setUint32(4, HEADER - 8 + samples, true);
  write(8, 'WAVEfmt ');
  file.setUint32(16, 16, true);
  // Plain samples, one channel, of a byte each.
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, RATE, true);
  file.setUint32(28, RATE, true);
  file.setUint16(32, 1, true);
  file.setUint16(34, 8, true);
  write(36, 'data');
  file.setUint32(40, samples, true);
  for (let sample = 0; sample < samples; sample += 1) {
    file.setUint8(HEADER + sample, 128 + Math.round(6 * Math.sin((sample / RATE) * 440 * 2 * Math.PI)));
  }
  return URL.createObjectURL(new Blob([file], { type: 'audio/wav' }));
}

interface SampleCue {
  start: number;
  end: number;
  text: string;
}

/** The address of a caption file. */
export function makeCaptions(cues: readonly SampleCue[]): string {
  const blocks = cues.map(({ start, end, text }) => `${clock(start)} --> ${clock(end)}\n${text}`);
  return URL.createObjectURL(new Blob([['WEBVTT', ...blocks].join('\n\n')], { type: 'text/vtt' }));
}

function clock(seconds: number): string {
  return new Date(seconds * 1000).toISOString().slice(11, 23);
}

import { CHANNELS } from './channels.table.ts';

/** Lines over a gradient, different for each seed. */
export function drawPicture(name: string, seed = 0): string {
  const [dark, light] = CHANNELS.find(({ id }) => id === name)?.colours ?? ['#3a3f46', '#b9c2cc'];
  const letters = Buffer.from(name).reduce((sum, letter) => sum + letter, seed * 31);
  const curves = [0, 1, 2, 3].map((place) => {
    const height = 30 + ((letters * (place + 3)) % 60);
    const middle = 60 + place * 28;
    return `<path d="M-20 ${middle} C 80 ${middle - height}, 160 ${middle + height}, 260 ${middle} S 440 ${middle - height}, 520 ${middle}" opacity="${0.9 - place * 0.2}"/>`;
  });
  const x = 60 + ((letters * 7) % 220);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 396 200" preserveAspectRatio="xMidYMid slice">
<defs><linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${dark}"/><stop offset="1" stop-color="${light}"/></linearGradient></defs>
<rect width="396" height="200" fill="url(#ground)"/>
<circle cx="${x}" cy="64" r="${22 + (letters % 24)}" fill="#fff" opacity=".22"/>
<g fill="none" stroke="#fff" stroke-width="3">${curves.join('')}</g>
</svg>`;
}

/** A face in the channel's colours. */
export function drawTutor(name: string): string {
  const [dark, light] = CHANNELS.find(({ id }) => id === name)?.colours ?? ['#3a3f46', '#b9c2cc'];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90"><rect width="90" height="90" fill="${light}"/>
<circle cx="45" cy="36" r="17" fill="${dark}"/><path d="M12 92c2-24 16-34 33-34s31 10 33 34z" fill="${dark}"/></svg>`;
}

/** Marks of the language application. */
export function drawMark(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" rx="20" fill="#e4572e"/>
<path d="M24 34h48a6 6 0 0 1 6 6v20a6 6 0 0 1-6 6H46L32 78V66h-8a6 6 0 0 1-6-6V40a6 6 0 0 1 6-6z" fill="#fff"/>
<path d="M34 50h.1M48 50h.1M62 50h.1" stroke="#e4572e" stroke-width="8" stroke-linecap="round"/></svg>`;
}

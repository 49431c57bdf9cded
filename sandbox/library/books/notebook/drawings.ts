import { round } from '../../build/drawing.ts';

/** A cloth-bound notebook with a paper label, an elastic band and a ruler. */
export function coverDrawing(): string {
  const weave = Array.from({ length: 60 }, (_, index) => `M0 ${index * 14}H595`).join('');
  return `<rect width="595" height="842" fill="#c98b2b"/><path d="${weave}" stroke="#b97d22" stroke-width="2"/>
<rect width="46" height="842" fill="#7a3b12"/><rect x="66" y="170" width="400" height="290" rx="6" fill="#fdf6e6"/>
<rect x="74" y="178" width="384" height="274" rx="3" fill="none" stroke="#c98b2b" stroke-width="2"/>
<rect x="500" width="16" height="842" fill="#3a2412"/>
<g transform="rotate(-12 300 650)"><rect x="90" y="610" width="390" height="62" rx="4" fill="#f4dfa8" stroke="#a8772a" stroke-width="2"/>${ticks(104, 612, 36, 10, 1)}</g>`;
}

export function rulerDrawing(): string {
  return `<rect x="104" y="296" width="${round(62.5 * 2.835)}" height="16" fill="#c8442c"/>
<rect x="94" y="316" width="340" height="52" rx="3" fill="#f4dfa8" stroke="#a8772a"/>${ticks(104, 316, 28.35, 11, 1)}`;
}

export function pendulumDrawing(): string {
  const swing = (angle: number, strength: number) => {
    const x = round(297 + 170 * Math.sin((angle * Math.PI) / 180));
    const y = round(520 + 170 * Math.cos((angle * Math.PI) / 180));
    return `<g opacity="${strength}"><path d="M297 520L${x} ${y}" stroke="#3a2412" stroke-width="1.5"/><circle cx="${x}" cy="${y}" r="13" fill="#c8442c"/></g>`;
  };
  return `<rect x="232" y="510" width="130" height="10" fill="#7a3b12"/>${swing(-24, 0.3)}${swing(-12, 0.5)}${swing(0, 0.3)}${swing(24, 1)}
<path d="M228 690A170 170 0 0 0 366 690" transform="translate(0 22)" fill="none" stroke="#a8772a" stroke-dasharray="4 5"/>`;
}

const RESULTS = [119.9, 120.1, 120.2, 120.2, 120.3, 120.3, 120.4, 120.4, 120.5, 120.7];

export function spreadDrawing(): string {
  const place = (value: number) => round(297 + (value - 120.3) * 330);
  const stacked = RESULTS.map((value, index) => {
    const below = RESULTS.slice(0, index).filter((other) => other === value).length;
    return `<circle cx="${place(value)}" cy="${280 - below * 22}" r="9" fill="#c8442c"/>`;
  });
  const scale = [119.9, 120.1, 120.3, 120.5, 120.7].map(
    (value) =>
      `<path d="M${place(value)} 296v8" stroke="#3a2412"/><text x="${place(value)}" y="320" font-size="11" text-anchor="middle">${value.toFixed(1)}</text>`,
  );
  return `<rect x="${place(120.1)}" y="226" width="${round(0.4 * 330)}" height="70" fill="#f4dfa8"/><path d="M110 296H485" stroke="#3a2412"/>${scale.join('')}${stacked.join('')}`;
}

export function ruledPaper(): string {
  const lines = Array.from({ length: 26 }, (_, index) => `M84 ${158 + index * 24}H511`).join('');
  return `<path d="${lines}" stroke="#c9bfae"/><path d="M166 130V758M326 130V758M426 130V758" stroke="#e3b9a8"/>`;
}

export function tableLines(): string {
  const lines = Array.from({ length: 7 }, (_, index) => `M84 ${192 + index * 26}H758`).join('');
  return `<path d="M84 166H758" stroke="#7a3b12"/><path d="${lines}" stroke="#e2d8c6"/>`;
}

/** Squared paper with a margin, and a drop of water that fell on it. */
export function notebookPaper(): string {
  const across = Array.from({ length: 56 }, (_, index) => `M0 ${10 + index * 15}H595`).join('');
  const down = Array.from({ length: 40 }, (_, index) => `M${5 + index * 15} 0V842`).join('');
  return `<rect width="595" height="842" fill="#fbf8ee"/><path d="${across}${down}" stroke="#dfe6ea" stroke-width=".6"/>
<path d="M70 0V842" stroke="#e3a59a"/><circle cx="452" cy="640" r="34" fill="#e6ecec"/><circle cx="452" cy="640" r="34" fill="none" stroke="#d3dcdd" stroke-width="2"/>
<path d="M78 286H345" stroke="#26456e" stroke-width="1.2"/>`;
}

/** An outstretched arm that covers a piece of the sky. */
export function handDrawing(): string {
  const stars = [
    [250, 96],
    [292, 120],
    [338, 104],
    [372, 142],
    [318, 160],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="2.4" fill="#f2d48a"/>`);
  return `<rect x="212" y="62" width="186" height="206" rx="8" fill="#1d3461"/>${stars.join('')}
<path d="M212 268C240 236 262 226 286 214L300 178c3-7 13-5 12 3l-4 26 16-40c3-7 13-4 11 4l-10 39 19-32c4-6 13-1 10 6l-15 33 16-17c5-5 12 1 8 7l-24 42c-8 14-22 20-36 23Z" fill="#e9c3a0" stroke="#7a3b12" stroke-width="1.5"/>`;
}

/** Moves a drawing down the page. */
export function lower(drawing: string, points: number): string {
  return `<g transform="translate(0 ${points})">${drawing}</g>`;
}

function ticks(left: number, top: number, centimetre: number, count: number, first: number): string {
  const marks = Array.from({ length: (count - 1) * 10 + 1 }, (_, index) => {
    const length = index % 10 === 0 ? 18 : index % 5 === 0 ? 13 : 8;
    return `M${round(left + (index * centimetre) / 10)} ${top}v${length}`;
  }).join('');
  const numbers = Array.from(
    { length: count },
    (_, index) =>
      `<text x="${round(left + index * centimetre)}" y="${top + 34}" font-size="11" text-anchor="middle" fill="#3a2412">${index + first - 1}</text>`,
  );
  return `<path d="${marks}" stroke="#3a2412" stroke-width=".7"/>${numbers.join('')}`;
}

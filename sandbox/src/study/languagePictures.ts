/** Stripes from the top down, or with "|" from left to right, and signs upon them, for each language. */
const FLAGS: Readonly<Record<string, string>> = {
  Spanish: '#c60b1e #ffc400 #ffc400 #c60b1e',
  French: '| #1f3f8f #fff #d9333f',
  Korean: '#fff ◓#c8324a ◒#24438f',
  Japanese: '#fff ●#bc1f36',
  German: '#161616 #d22f27 #f2c230',
  English: '#27346f #fff #c8324a #fff #27346f',
  Chinese: '#d5281f ★#f9d616',
  Russian: '#fff #2b4ea2 #d0342c',
  Italian: '| #1d8a4b #fff #cd2b37',
  Arabic: '#1c7a44 #fff #161616',
  'Portuguese-Brazil': '#229a4a ◆#f8d420',
  Thai: '#a3213a #fff #2d2a55 #2d2a55 #fff #a3213a',
  Tagalog: '#1f4fa3 #cc2238 ★#f9d616',
  Persian: '#259b48 #fff #d3302f',
  Turkish: '#dc2030 ☾#fff',
  Hebrew: '#fff #2150ae #fff #fff #2150ae #fff ✡#2150ae',
  Portuguese: '| #12683a #d8241f #d8241f',
  Catalan: '#f6d124 #d2242a #f6d124 #d2242a #f6d124 #d2242a #f6d124',
  Latin: '#8c1c2c ❦#e9c46a',
  Dutch: '#aa2231 #fff #264a8c',
  Swedish: '#1f6aa8 +#f8cb2e',
  Norwegian: '#b92539 +#fff',
  Danish: '#c41a33 +#fff',
  Finnish: '#fff +#1d3f7d',
  Latvian: '#96303a #96303a #fff #96303a #96303a',
  Lithuanian: '#f8b62a #1f6f49 #bb2b31',
  Greek: '#2a61ad #fff #2a61ad #fff #2a61ad',
  Romanian: '| #1e3c84 #f8cf20 #c91f2f',
  Afrikaans: '#d83a33 #fff #1c7a54 #fff #22408c',
  Croatian: '#e0322e #fff #25408f',
  Polish: '#fff #d6274a',
  Bulgarian: '#fff #1d9270 #cf3328',
  Czech: '#fff #d0272e ◀#22457d',
  Slovak: '#fff #2450a0 #e13038',
  Hungarian: '#cb333f #fff #46714f',
  Ukrainian: '#2064b8 #f8d51f',
  Vietnamese: '#d4291f ★#f9d616',
  Hindi: '#f59a3a #fff #1f8a35 ✺#22317a',
  Bengali: '#11694e ●#ee3d4c',
  Indonesian: '#cb2434 #fff',
};

const [WIDTH, HEIGHT] = [120, 80];

/** A flag by the English name of a language; one that is not known is grey. */
export function drawFlag(title: string): string {
  const parts = (Object.hasOwn(FLAGS, title) ? FLAGS[title]! : '#9aa5ab').split(' ');
  const isUpright = parts[0] === '|';
  const stripes = parts.filter((part) => part.startsWith('#'));
  const size = (isUpright ? WIDTH : HEIGHT) / stripes.length;
  const drawn = stripes.map((colour, place) =>
    isUpright
      ? `<rect x="${place * size}" width="${size + 1}" height="${HEIGHT}" fill="${colour}"/>`
      : `<rect y="${place * size}" width="${WIDTH}" height="${size + 1}" fill="${colour}"/>`,
  );
  const signs = parts.filter((part) => /^[^#|]/.test(part)).map(drawSign);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}">${[...drawn, ...signs].join('')}</svg>`;
}

function drawSign(part: string): string {
  const [sign, colour] = [part[0], part.slice(1)];
  if (sign === '+') return `<path d="M42 0v${HEIGHT}M0 40h${WIDTH}" stroke="${colour}" stroke-width="14"/>`;
  if (sign === '●') return `<circle cx="60" cy="40" r="21" fill="${colour}"/>`;
  if (sign === '◓') return `<path d="M39 40a21 21 0 0 1 42 0z" fill="${colour}"/>`;
  if (sign === '◒') return `<path d="M39 40a21 21 0 0 0 42 0z" fill="${colour}"/>`;
  if (sign === '◆') return `<path d="M60 8l48 32-48 32L12 40z" fill="${colour}"/>`;
  if (sign === '◀') return `<path d="M0 0l56 40L0 80z" fill="${colour}"/>`;
  return `<text x="60" y="56" font-size="46" text-anchor="middle" fill="${colour}">${sign}</text>`;
}

/** Two roads that part, for the section that finds jobs. */
export function drawRoads(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 960 540" preserveAspectRatio="xMidYMid slice">
<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#123a5a"/><stop offset=".6" stop-color="#e08a5b"/><stop offset="1" stop-color="#f7d9a8"/></linearGradient></defs>
<rect width="960" height="540" fill="url(#sky)"/><circle cx="610" cy="216" r="58" fill="#fff3d6"/>
<path d="M0 300l170-96 150 84 190-120 210 132 120-58 120 66v232H0z" fill="#2c5468"/>
<path d="M0 372q240-84 480-16t480-26v210H0z" fill="#1d4350"/>
<path d="M430 540C470 452 478 410 360 352l22-6c130 50 130 96 138 194zM520 540c-10-92 6-150 176-196l-20-8C480 380 452 440 470 540z" fill="#f2e7cf"/></svg>`;
}

export function drawLogo(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 56"><rect width="56" height="56" rx="14" fill="#e4572e"/>
<path d="M14 19h28a4 4 0 0 1 4 4v12a4 4 0 0 1-4 4H27l-9 7v-7h-4a4 4 0 0 1-4-4V23a4 4 0 0 1 4-4z" fill="#fff"/>
<text x="70" y="34" font-family="sans-serif" font-size="26" font-weight="700" fill="#e4572e">tavolin</text>
<text x="71" y="50" font-family="sans-serif" font-size="12" fill="#7d8a90">by velmora</text></svg>`;
}

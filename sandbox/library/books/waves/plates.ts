import { drawPlate, type PlateTone } from '../../resources/plate.ts';

/** How sand settles on a square plate, the lowest tone first. */
const TONES: readonly PlateTone[] = [
  [2, 1],
  [3, 1],
  [3, 2],
  [4, 1],
  [4, 3],
  [5, 1],
  [5, 2],
  [5, 4],
  [6, 1],
  [6, 3],
  [6, 5],
  [7, 2],
  [7, 4],
  [7, 6],
  [8, 1],
  [8, 3],
  [8, 5],
  [9, 2],
  [9, 4],
  [9, 7],
];

/** Width in pixels. The large one is that of a photograph: the grains are seen from near only. */
const LARGE = 1600;
const SMALL = 360;

export const PLATE_PICTURES: Record<string, () => Buffer> = {
  'plate-large.png': () => drawPlate([7, 3], LARGE),
  ...Object.fromEntries(TONES.map((tone, index) => [`plate-${index + 1}.png`, () => drawPlate(tone, SMALL)])),
};

const HOW_IT_IS_MADE =
  'A metal plate is held in its middle and strewn with fine sand. A bow is drawn along its edge. Where the plate swings ' +
  'the grains jump, and they come to rest where it doesn’t.';

const describe = (across: number, down: number) =>
  `<p>${HOW_IT_IS_MADE}</p><p>The lines cross the plate ${across} times in one direction and ${down} times in the other. ` +
  'They are the same on both sides of each diagonal.</p>';

/** Leads from a caption to the page that explains more. */
const STANDING = '<a href="../text/ch3-standing.xhtml">Why they stand still</a>';

const plates = TONES.map(([across, down], index) => ({
  id: `plate-${index + 1}`,
  src: `../images/plate-${index + 1}.png`,
  thumbnail: { src: `../images/plate-${index + 1}.png` },
  alt: `Sand on a plate in lines that cross it ${across} and ${down} times`,
  title: `Tone ${index + 1}`,
  ...(index % 3 < 2 && { caption: `${across} lines across and ${down} down. ${HOW_IT_IS_MADE} ${STANDING}` }),
  ...(index % 2 === 0 && { longDescription: describe(across, down) }),
}));

const large = {
  id: 'plate-large',
  src: '../images/plate-large.png',
  thumbnail: { src: '../images/plate-12.png', alt: 'Sand on a square plate' },
  alt: 'Sand on a square plate, in seven lines one way and three the other',
  title: 'A plate from near',
  caption: HOW_IT_IS_MADE,
  credits: 'Laboratory of Northfield College',
};

const gallery = (id: string, count = plates.length) => ({
  id,
  title: 'Twenty tones of one plate',
  thumbnail: { src: '../images/plate-9.png', alt: 'Twenty plates with sand' },
  gallery: plates.slice(0, count),
});

const spots = {
  id: 'plate-spots',
  type: 'hotspot',
  title: 'Read the plate',
  caption: 'Press a mark to learn what happens there.',
  thumbnail: { src: '../images/plate-12.png', alt: 'Sand on a square plate with marks' },
  image: { src: '../images/plate-large.png', alt: 'Sand on a square plate', width: 800, height: 800 },
  pins: [
    {
      title: 'A',
      location: { x: 400, y: 400 },
      annotation: {
        displayTitle: [{ type: 'text', text: 'The screw' }],
        description: 'Here the plate is held. Nothing moves, and the sand stays.',
        location: { x: 1, y: 1 },
      },
    },
    {
      title: 'B',
      location: { x: 230, y: 230 },
      annotation: {
        displayTitle: [{ type: 'text', text: 'A <em>belly</em>' }],
        description: 'The plate swings most in the middle of a field. Every grain is thrown out.',
      },
    },
    {
      title: 'Bow',
      location: { x: 1540, y: 800 },
      accessibleDescription: 'Bow: where it is drawn',
      annotation: {
        displayTitle: [{ type: 'text', text: 'The bow' }],
        description: 'Drawn along the edge, it pulls the plate down and lets it go, again and again.',
      },
    },
  ],
};

const climb = {
  id: 'climb',
  title: 'The tone climbs',
  thumbnail: { src: '../images/plate-12.png', alt: 'Twelve plates with sand, one after the other' },
  gallery: plates.slice(0, 12).map(({ src, alt, title, longDescription }, index) => ({
    src,
    alt,
    title,
    caption: index === 0 ? `The lowest tone. Then the bow is drawn faster. ${STANDING}` : undefined,
    longDescription,
    thumbnail: { src, title },
  })),
  config: {
    animation: {
      defaultFrameTime: 1500,
      defaultFadeSpeed: 'fast',
      // The first one has more to be read.
      slides: [{ index: 0, frameTime: 4000, fadeSpeed: 'slow' }],
    },
  },
};
const sequence = (facts: object) => ({ component: 'UCAPreviewComponent', data: climb, ...facts });

/** Records of the pictures that open, by file name. */
export const PICTURE_RECORDS = {
  'plate.json': {
    component: 'NewImageViewerPreviewComponent',
    embeddedMode: true,
    data: {
      ...large,
      longDescription: describe(7, 3),
      scaleImage: { resourcePath: '../images/plate-scale.svg', alttext: 'The plate is 24 centimetres wide.' },
    },
  },
  'plate-part.json': {
    component: 'NewImageViewerPreviewComponent',
    data: {
      ...large,
      id: 'plate-part',
      thumbnail: undefined,
      title: 'Where two lines meet',
      caption: 'No lines cross: they turn aside before each other.',
      cropInfo: { xpos: 480, ypos: 560, cropwidth: 480, cropheight: 320 },
    },
  },
  'plates.json': { component: 'NewImageSlideshowPreviewComponent', data: gallery('plates') },
  'plates-in-text.json': {
    component: 'NewImageSlideshowPreviewComponent',
    embeddedMode: true,
    data: gallery('plates-in-text'),
  },
  'plain-plate.json': { component: 'ImageViewerPreviewComponent', data: plates[6] },
  'spots.json': { component: 'ImageViewerPreviewComponent', data: spots },
  'plates-and-spots.json': {
    component: 'ImageSlideshowPreviewComponent',
    data: { ...gallery('plates-and-spots', 6), gallery: [spots, ...plates.slice(0, 6)] },
  },
  'climb.json': sequence({ skin: 'drisk' }),
  'climb-again.json': sequence({}),
  'climb-card.json': sequence({ embeddedMode: false, skin: 'drisk' }),
  'climb-plain-card.json': sequence({ embeddedMode: false }),
  'one-plate.json': {
    component: 'NewImageSlideshowPreviewComponent',
    embeddedMode: true,
    data: gallery('one-plate', 1),
  },
};

/** Shows how large the plate is. */
export const plateScale = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="400" viewBox="0 0 640 400"><rect width="640" height="400" fill="#f4f7f7"/>
<g fill="none" stroke="#0d2f52" stroke-width="3"><rect x="200" y="50" width="240" height="240" fill="#dbe8ea"/><path d="M200 330h240M200 320v20M440 320v20"/></g>
<text x="320" y="372" font-size="24" font-family="'Source Sans 3',Arial,sans-serif" text-anchor="middle" fill="#0d2f52">24 cm</text></svg>`;

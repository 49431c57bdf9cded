import type { PageImageSource, PrintedPage } from '../../build/pageImages.ts';
import { gap, heading, item, rows, text, title } from './blocks.ts';
import { coverDrawing, lower, pendulumDrawing, rulerDrawing, ruledPaper, spreadDrawing } from './drawings.ts';
import { CARD_PAGE, MEASURE_PAGES } from './measures.ts';

const EXPERIMENTS = [
  { title: 'Reading a ruler', page: 3 },
  { title: 'Thinner than a ruler can see', page: 4 },
  { title: 'A clock on a string', page: 5 },
  { title: 'Heavy for its size', page: 6 },
  { title: 'How sure are you?', page: 7 },
];
const MEASURES = [
  { title: 'How the metre was found', page: 8 },
  { title: 'Units at a glance', page: 9 },
  { title: 'A page as it should look', page: 10 },
];
const OWN_PAGE = { title: 'Your own measurements', page: 11 };
const CONTENTS = [...EXPERIMENTS, ...MEASURES, OWN_PAGE];

const PAGES: PrintedPage[] = [
  {
    label: 'Cover',
    drawing: coverDrawing(),
    blocks: [
      { kind: 'title', text: 'Measuring Things', y: 250, colour: '#3a2412' },
      { kind: 'heading', text: 'A Laboratory Notebook', colour: '#3a2412' },
      { kind: 'heading', text: 'Jonas Okafor', y: 420, colour: '#3a2412' },
    ],
  },
  {
    label: 'i',
    blocks: [
      title('How to keep a notebook'),
      text(
        'A laboratory notebook is a memory that does not improve its stories. Whoever opens it in ten years must be able to repeat what you did, and to see where you went wrong. Four habits are enough:',
      ),
      item('1. Write the date first, then the question that you want to answer.'),
      item(
        '2. Write down what you read on the instrument, at once and with its unit. Do the sums afterwards.',
      ),
      item(
        '3. Never rub out. Draw one line through a mistake, so that it can still be read. It may turn out to be right.',
      ),
      item('4. End with one sentence that answers the question of the beginning.'),
      gap(12),
      text(
        'The experiments in this book need a ruler, a watch with a second hand, kitchen scales, some string and a stack of paper.',
      ),
    ],
  },
  {
    label: 'ii',
    blocks: [
      title('Contents'),
      ...rows([0, 380], ...CONTENTS.map(({ title: name, page }) => [name, String(page - 2)])),
    ],
    links: CONTENTS.map(({ title: words, page }) => ({ words, to: page })),
  },
  {
    label: '1',
    drawing: lower(rulerDrawing(), 48),
    blocks: [
      title('Reading a ruler'),
      text(
        'Lay a ruler against the edge of this page and read the length of the red bar below. Your eye will not stop at the millimetre: you can see whether the end lies on a line, in the middle between two, or a little beside one.',
      ),
      text(
        'So write down one figure more than the ruler has lines for. 62.5 mm says that you are sure of the 62 and have judged the 5.',
      ),
      gap(150),
      heading('Two traps'),
      item('Look from straight above. From the side, the ruler and the bar shift against each other.'),
      item('Do not start at the end of the ruler, which wears off. Start at 10 and subtract.'),
    ],
  },
  {
    label: '2',
    blocks: [
      title('Thinner than a ruler can see'),
      text(
        'How thick is a sheet of paper? No ruler can tell. But it can tell how thick five hundred sheets are.',
      ),
      ...rows(
        [0, 150, 290],
        ['Sheets', 'Height in mm', 'One sheet in mm'],
        ['100', '10.5', '0.105'],
        ['200', '20.5', '0.103'],
        ['500', '51.5', '0.103'],
      ),
      gap(12),
      text(
        'The more sheets, the better the result. If you are wrong by half a millimetre over the whole stack, the mistake is shared out among all its sheets: with 500 of them, each gets a thousandth of a millimetre.',
      ),
      text(
        'This is the oldest trick of measuring. Wherever something small comes in great numbers, measure many and divide.',
      ),
      heading('Try it'),
      text(
        'Find the mass of a grain of rice. How many grains must you count before your kitchen scales are good enough?',
      ),
    ],
  },
  {
    label: '3',
    drawing: lower(pendulumDrawing(), 76),
    blocks: [
      title('A clock on a string'),
      text(
        'Tie a nut to a thread and let it swing. Take the time of twenty swings, there and back, and divide by twenty. Then change one thing after the other: the weight, how far it swings, the length of the thread.',
      ),
      ...rows(
        [0, 130, 270],
        ['Length in cm', '20 swings in s', 'One swing in s'],
        ['25', '20.1', '1.00'],
        ['50', '28.3', '1.42'],
        ['100', '40.2', '2.01'],
      ),
      gap(12),
      text('Only the length matters. A thread four times as long swings half as often.'),
      text(
        'With a thread of one metre, each way takes almost exactly one second. Clockmakers used this for three hundred years.',
      ),
    ],
  },
  {
    label: '4',
    blocks: [
      title('Heavy for its size'),
      text(
        'Is a stone heavier than wood? A plank is heavier than a pebble. To be fair, compare pieces of the same size: divide the mass by the volume. The result is the density.',
      ),
      text(
        'The volume of a pebble cannot be found with a ruler, but with a jug. Fill it with water to a mark, drop the pebble in and read how far the water rises. One millilitre is one cubic centimetre.',
      ),
      ...rows(
        [0, 120, 220, 330],
        ['Thing', 'Mass in g', 'Volume in ml', 'Density in g/ml'],
        ['Pebble', '81', '30', '2.7'],
        ['Key', '25', '3', '8.3'],
        ['Candle', '45', '50', '0.9'],
        ['Apple', '152', '190', '0.8'],
      ),
      gap(12),
      text(
        'Water has a density of 1.0. Whatever has less swims: the candle and the apple do, the pebble and the key do not.',
      ),
    ],
  },
  {
    label: '5',
    drawing: lower(spreadDrawing(), 28),
    blocks: [
      title('How sure are you?'),
      text(
        'Ten people measured the same table. Each dot is one result. They do not agree, and none of them made a mistake: every measurement has a spread.',
      ),
      gap(150),
      text(
        'The mean of the ten is 120.3 cm. Most results lie within 0.2 cm of it. We write the length as (120.3 +/- 0.2) cm and tell the reader both what we found and how far to trust it.',
      ),
      text('A result without its uncertainty is like a road sign that names a town but not the distance.'),
    ],
  },
  ...MEASURE_PAGES,
  {
    label: '9',
    drawing: ruledPaper(),
    blocks: [title(OWN_PAGE.title), ...rows([0, 90, 250, 350], ['Date', 'What', 'Result', 'Unit'])],
  },
  CARD_PAGE,
];

export const notebook: PageImageSource = {
  title: 'Measuring Things: A Laboratory Notebook',
  author: 'Jonas Okafor',
  pages: PAGES,
  bookmarks: [
    { title: 'How to keep a notebook', page: 1, level: 1 },
    { title: 'Contents', page: 2, level: 1 },
    { title: 'Experiments', page: 3, level: 1 },
    ...EXPERIMENTS.map((chapter) => ({ ...chapter, level: 2 as const })),
    { title: 'Measures', page: 8, level: 1 },
    ...MEASURES.map((chapter) => ({ ...chapter, level: 2 as const })),
    { ...OWN_PAGE, level: 1 },
    { title: 'A card to cut out', page: 12, level: 1 },
  ],
};

import { join } from 'node:path';

import type { PrintedPage } from '../../build/pageImages.ts';
import { gap, heading, rows, text, title } from './blocks.ts';
import { handDrawing, notebookPaper, tableLines } from './drawings.ts';

const CHALK = '#26456e';

/** The part about measures and units. */
export const MEASURE_PAGES: PrintedPage[] = [
  {
    label: '6',
    // The printers' sheet was larger by 10 mm on each side.
    print: { rotate: 0, matrix: [1, 0, 0, 1, -28.35, -28.35] },
    blocks: [
      title('How the metre was found'),
      {
        kind: 'columns',
        paragraphs: [
          'Two hun|dred and fifty years ago, a traveller through France met a new yard|stick in nearly every town. Cloth was sold by one mea|sure, wood by an|oth|er, and the buyer sel|dom knew which. In 1791 the National As|sem|bly de|cid|ed to end this with a unit that be|longed to no king and no town, but to the whole Earth: the metre was to be the ten mil|lionth part of the way from the pole to the equa|tor.',
          'Some|body had to go out and mea|sure that way. Jean-Bap|tiste De|lambre took the north, from Dun|kirk down|wards, and Pierre Mé|chain the south, from Bar|ce|lo|na up. They climbed church towers and hills and sight|ed from one to the next, tri|an|gle by tri|an|gle, for near|ly seven years. More than once they were ar|rest|ed as spies: who else would look at a for|tress through a tele|scope?',
          'In 1799 a bar of plat|i|num was laid in the ar|chives in Paris, and its length was the metre. It is too short by a fifth of a mil|li|metre, since the Earth is a lit|tle flat|ter than they had thought. No|body changed it. A good unit need not be beau|ti|ful; it has to stay as it is.',
          'To|day nobody needs the bar. Since 1983 the metre is the way that light cov|ers in emp|ty space in the 299,792,458th part of a sec|ond. Who|ever has a good clock can make one, any|where in the uni|verse.',
        ],
      },
      gap(18),
      heading('Find it yourself'),
      text(
        'How long is your step? Walk twenty steps along a tape measure and divide. The table of units is on page 7. Compare your step with those of other readers at northfield.example/steps.',
      ),
    ],
    links: [
      { words: 'page 7', to: 9 },
      { words: 'northfield.example/steps', to: 'https://northfield.example/steps' },
    ],
  },
  {
    label: '7',
    size: { width: 842, height: 595 },
    // A wide table that stood sideways in the print file.
    print: { rotate: 1, matrix: [0, -1, 1, 0, 0, 595] },
    drawing: tableLines(),
    blocks: [
      title('Units at a glance'),
      ...rows(
        [0, 100, 240, 300, 480],
        ['Quantity', 'Unit', 'Sign', 'Measured with', 'You are sure of about'],
        ['length', 'metre', 'm', 'ruler, tape, your step', '0.5 mm with a ruler'],
        ['time', 'second', 's', 'watch, pendulum', '0.2 s by hand'],
        ['mass', 'kilogram', 'kg', 'kitchen scales', '1 g'],
        ['volume', 'litre', 'l', 'jug, or the rise of water', '5 ml'],
        ['temperature', 'degree Celsius', '°C', 'thermometer', '0.5 °C'],
        ['angle', 'degree', '°', 'protractor, your hand', '1° on paper, 2° in the sky'],
        ['density', 'gram per millilitre', 'g/ml', 'scales and jug, then divide', 'see page 4'],
      ),
      gap(14),
      text('The last column is worth more than it seems: it tells you when to stop reading the instrument.'),
    ],
    links: [
      { words: 'page 4', to: 6 },
      { words: 'your hand', to: 12 },
    ],
  },
  {
    label: '8',
    drawing: notebookPaper(),
    picture: join(import.meta.dirname, 'pictures/sample-page.png'),
    blocks: [
      { kind: 'title', text: 'A page as it should look', colour: CHALK },
      { kind: 'text', text: '14 March. How much water does a sponge hold?', y: 168, colour: CHALK },
      { kind: 'text', text: 'Sponge, dry: 12 g. Kitchen scales, sure to 1 g.', colour: CHALK },
      { kind: 'text', text: 'Under water until no more bubbles came, then lifted out:', colour: CHALK },
      ...rows([0, 120, 240], ['Try', 'Wet, in g', 'Water, in g'], ['1', '214', '202'], ['2', '231', '219']),
      gap(10),
      {
        kind: 'text',
        text: 'The first one dripped on the way to the scales. Put a plate below!',
        colour: CHALK,
      },
      ...rows([0, 120, 240], ['3', '229', '217'], ['4', '230', '218']),
      gap(10),
      {
        kind: 'text',
        text: 'Answer: about 218 g, eighteen times its own weight. The first try does not count, but it stays here.',
        colour: CHALK,
      },
    ],
  },
];

/** A small card at the end of the book. */
export const CARD_PAGE: PrintedPage = {
  label: 'Card',
  size: { width: 420, height: 298 },
  drawing: handDrawing(),
  blocks: [
    { kind: 'heading', text: 'Your hand, a ruler for the sky', y: 44 },
    { kind: 'text', text: 'Stretch out your arm.', y: 70 },
    ...rows([0, 40], ['1°', 'little finger'], ['10°', 'fist'], ['20°', 'spread hand']).map((row, index) => ({
      ...row,
      y: 112 + index * 26,
    })),
  ],
};

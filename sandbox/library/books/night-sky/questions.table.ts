import type { SampleQuestion } from '../waves/questions.table.ts';

/** What can be asked about the book's pages, by their files. */
export const NIGHT_SKY_QUESTIONS: Record<string, SampleQuestion[]> = {
  'finding-north': [
    {
      stem: 'Which two stars lead to Polaris?',
      right: 'Merak and Dubhe',
      wrong: ['Sirius and Aldebaran', 'Betelgeuse and Rigel', 'the ends of the handle'],
      because:
        'They stand at the outer end of the bowl. Five times their distance further on stands Polaris.',
    },
    {
      stem: 'Polaris stands $50^\\circ$ above the horizon. Where are you?',
      right: 'near $50^\\circ$ north',
      wrong: ['near $40^\\circ$ north', 'near $50^\\circ$ south', 'at the pole'],
      because: 'The height of Polaris is very nearly your latitude.',
    },
  ],
  orion: [
    {
      stem: 'Which of these stars is the hottest on the outside?',
      right: 'Rigel',
      wrong: ['Betelgeuse', 'Aldebaran'],
      because: 'Blue-white stars are the hottest, red ones the coolest.',
    },
  ],
  measuring: [
    {
      stem: 'Your fist at the end of your arm covers about how many degrees?',
      right: '10',
      wrong: ['1', '20', '90'],
      because: 'A finger covers about 1 degree, a spread hand about 20.',
    },
  ],
};

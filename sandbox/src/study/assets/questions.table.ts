/** A question with the answers to choose from, of which the first is right; without any, it is to be thought about. */
export interface PracticeQuestion {
  text: string;
  answers?: readonly string[];
  /** A picture from the textbook on waves. */
  picture?: { file: string; alt: string };
}

/** For each topic of the channels. Formulas stand between \( and \). */
export const QUESTIONS: Record<string, PracticeQuestion> = {
  'A disturbance that travels': {
    text: 'A wave runs along a rope. What moves from one end to the other?',
    answers: ['The energy of the wave', 'The rope itself', 'The air around the rope', 'Nothing at all'],
  },
  'Two kinds of waves': {
    text: 'In which of these does the medium swing <b>along</b> the way of the wave?',
    answers: ['Sound in air', 'A shaken rope', 'A plucked string'],
  },
  'The speed of a wave': {
    text: 'A wave has the frequency \\(f = 5\\,\\mathrm{Hz}\\) and the length \\(\\lambda = 0.4\\,\\mathrm{m}\\). How fast does it travel?',
    answers: [
      '\\(v = f\\lambda = 2\\,\\mathrm{m/s}\\)',
      '\\(v = \\frac{f}{\\lambda} = 12.5\\,\\mathrm{m/s}\\)',
      '\\(v = \\frac{\\lambda}{f} = 0.08\\,\\mathrm{m/s}\\)',
    ],
  },
  'When waves meet': {
    text: 'Two equal waves meet so that crest lies on trough. What is there at that moment?',
    answers: ['A flat line', 'A crest of twice the height', 'Two waves that turn back'],
  },
  'Waves of pressure': {
    text: 'Why can nobody hear an explosion in empty space?',
  },
  'High and low': {
    text: 'The note A has 440 Hz. Which frequency has the A one octave above?',
    answers: ['880 Hz', '441 Hz', '4400 Hz', '220 Hz'],
  },
  'Loud and soft': {
    text: 'You go twice as far from a small source of sound. What becomes of its intensity \\(I \\sim \\frac{1}{r^2}\\)?',
    answers: ['A quarter is left', 'Half is left', 'It stays the same'],
  },
  Echoes: {
    text: 'You clap, and the echo comes back after one second. Sound travels 340 metres in a second. How far is the wall?',
    answers: ['170 m', '340 m', '680 m'],
  },
  'Waves that stand still': {
    text: 'What are the places called that never move?',
    answers: ['Nodes', 'Antinodes', 'Crests'],
    picture: { file: 'standing-poster.svg', alt: 'A standing wave with places that rest' },
  },
  Strings: {
    text: 'A string of the length \\(L\\) sounds its lowest note. How long is the wave on it?',
    answers: ['\\(2L\\)', '\\(L\\)', '\\(\\frac{L}{2}\\)'],
  },
  Pipes: { text: 'Why does a bottle sound higher when you pour water into it?' },
  'The Doppler effect': {
    text: 'A siren drives past you. What happens to its pitch as it passes?',
    answers: ['It falls', 'It rises', 'It stays the same'],
  },
  'How the sky turns': {
    text: 'How far does the sky seem to turn in one hour?',
    answers: ['15°', '1°', '24°'],
  },
  'Bright and faint': {
    text: 'Which star is brighter: one of magnitude 1, or one of magnitude 3?',
    answers: ['That of magnitude 1', 'That of magnitude 3', 'They are equally bright'],
  },
  'The pole star': { text: 'Why does the pole star stay where it is while the others turn?' },
  'Latitude by eye': {
    text: 'The pole star stands 52° above the horizon. How far north are you?',
    answers: ['52°', '38°', '90°'],
  },
  'A belt of three': {
    text: 'What do the three stars of the belt point to on their lower side?',
    answers: ['Sirius', 'The pole star', 'The moon'],
  },
  'How stars are born': {
    text: 'What pulls a cloud of gas together until it shines?',
    answers: ['Its own gravity', 'The pressure of light', 'Other stars nearby'],
  },
  'The pH scale': {
    text: 'By which factor does the acidity differ between pH 3 and pH 5?',
    answers: ['100', '2', '20'],
  },
  'Red cabbage as an indicator': { text: 'Which colour will red cabbage juice take with soap, and why?' },
  'Pressure and volume': {
    text: 'At one temperature \\(pV\\) is constant. You halve the volume. What does the pressure do?',
    answers: ['It doubles', 'It halves', 'It stays the same'],
  },
  'What a balloon weighs': {
    text: 'Does a football weigh more when it is pumped up?',
    answers: ['Yes, by the air in it', 'No, air weighs nothing', 'No, it even weighs less'],
  },
  'Salt and ice': {
    text: 'What does salt do to ice on a road?',
    answers: ['It lowers the melting point', 'It warms the ice', 'It dries the road'],
  },
  Saturation: { text: 'How can you dissolve more sugar in tea that takes no more?' },
  'Mean, median and mode': {
    text: 'What is the median of 2, 3, 3, 7 and 20?',
    answers: ['3', '7', '5'],
  },
  'When the average misleads': {
    text: 'Nine people earn 2000 a month and one earns 82,000. What is the mean?',
    answers: ['10,000', '2000', '42,000'],
  },
  'Per cent and percentage points': {
    text: 'A share rises from 4 % to 5 %. By how much has it grown?',
    answers: ['By 25 per cent', 'By 1 per cent', 'By 20 per cent'],
  },
  'Growth rates': {
    text: 'Something grows by 7 % a year. After how many years has it about doubled?',
    answers: ['10', '14', '7'],
  },
  'Storks and babies': { text: 'Where there are more storks, more babies are born. What may be behind it?' },
  'What a cause is': {
    text: 'Which study tells most about a cause?',
    answers: ['One in which chance decides who is treated', 'One with many answers', 'One over many years'],
  },
  'How leaves catch light': {
    text: 'Which colour of light do leaves use least?',
    answers: ['Green', 'Red', 'Blue'],
  },
  'Water that climbs': { text: 'How does water reach the top of a tall tree without a pump?' },
  'Why leaves fall': {
    text: 'What does a tree save by dropping its leaves in autumn?',
    answers: ['Water', 'Light', 'Warmth'],
  },
  'How buds wait': { text: 'How does a bud know that winter is over?' },
  'Getting closer': {
    text: 'What is \\(\\lim_{x \\to 0} \\frac{\\sin x}{x}\\)?',
    answers: ['1', '0', 'It does not exist'],
  },
  'Limits that are not there': { text: 'Why has \\(\\sin \\frac{1}{x}\\) no limit at 0?' },
  Slopes: {
    text: 'Which slope has \\(y = x^2\\) at \\(x = 3\\)?',
    answers: ['6', '9', '3'],
  },
  'The chain rule': {
    text: 'What is the derivative of \\(\\sin(2x)\\)?',
    answers: ['\\(2\\cos(2x)\\)', '\\(\\cos(2x)\\)', '\\(-2\\cos(2x)\\)'],
  },
  'A thesis in one sentence': { text: 'Say in one sentence what your last essay claims.' },
  'Paragraphs that hold': {
    text: 'What should the first sentence of a paragraph do?',
    answers: ['Name its point', 'Repeat the title', 'Ask for patience'],
  },
  Quoting: {
    text: 'When do you need a page number?',
    answers: ['With every quotation', 'Only for books', 'Never'],
  },
  Listing: { text: 'Which of your sources would a reader look for first, and how would they find it?' },
};

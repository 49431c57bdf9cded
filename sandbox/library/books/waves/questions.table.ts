export interface SampleQuestion {
  /** Texts with markdown and formulas, in each of the notations that services use. */
  stem: string;
  right: string;
  wrong: string[];
  /** Why the right answer is right. */
  because: string;
}

/** What can be asked about the book's pages, by their files. The laboratory has nothing to ask. */
export const WAVES_QUESTIONS: Record<string, SampleQuestion[]> = {
  'ch1-what': [
    {
      stem: 'A pulse runs along a rope to the right. What does a *knot* in the rope do?',
      right: 'It goes up and down, and is back where it began.',
      wrong: ['It travels to the right with the pulse.', 'It stays at rest.', 'It moves to the left.'],
      because: 'The shape of the rope travels, the rope itself does not.',
    },
    {
      stem: 'What does every wave carry from one place to another?',
      right: 'energy',
      wrong: ['the medium', 'air', 'warmth'],
      because: 'The door handle rattles when the pulse arrives: energy has come, but no rope.',
    },
  ],
  'ch1-kinds': [
    {
      stem: 'Which of these is a **longitudinal** wave?',
      right: 'sound in air',
      wrong: ['light', 'a pulse on a violin string', 'the second shock of an earthquake'],
      because: 'Air swings forwards and backwards along the way of the sound.',
    },
    {
      stem: 'Read both statements:\n\n1. Light needs a medium.\n2. A transverse wave swings across its way.\n\nWhich is true?',
      right: 'only the second',
      wrong: ['only the first', 'both', 'neither'],
      because: 'Light crosses the empty space between the Sun and us.',
    },
  ],
  'ch1-anatomy': [
    {
      stem: 'A point of a rope makes 5 full swings in 2 seconds. What is its period \\(T\\)?',
      right: '\\(0.4\\ \\mathrm{s}\\)',
      wrong: ['\\(2.5\\ \\mathrm{s}\\)', '\\(10\\ \\mathrm{s}\\)', '\\(0.2\\ \\mathrm{s}\\)'],
      because: 'Each swing takes two fifths of a second: \\(T = 2\\ \\mathrm{s} / 5\\).',
    },
    {
      stem: 'From trough to crest a wave measures 6 cm. How large is its amplitude $A$?',
      right: '3 cm',
      wrong: ['6 cm', '12 cm', '1.5 cm'],
      because: 'The amplitude is measured from the middle line.',
    },
    {
      stem: 'Three waves have the periods \\(a\\), \\(b\\) and \\(c\\), with \\(a<b\\) and \\(b<c\\). Which has the highest frequency?',
      right: 'the one with \\(a\\)',
      wrong: ['the one with \\(b\\)', 'the one with \\(c\\)', 'all have the same'],
      because: 'The shorter the swing, the more of them fit into a second: \\(f = 1/T\\).',
    },
  ],
  'ch1-speed': [
    {
      stem: 'Waves of 2 m length pass a pier, one every 4 seconds. How fast are they?',
      right: '$0.5\\ \\mathrm{m/s}$',
      wrong: ['$8\\ \\mathrm{m/s}$', '$2\\ \\mathrm{m/s}$', '$0.25\\ \\mathrm{m/s}$'],
      because: '\\[v = \\frac{\\lambda}{T} = \\frac{2\\ \\mathrm{m}}{4\\ \\mathrm{s}}\\]',
    },
    {
      stem: 'You shake the same rope twice as fast. What happens to the waves?',
      right: 'They become half as long.',
      wrong: ['They become twice as fast.', 'They become twice as long.', 'Nothing changes.'],
      because: 'The medium sets the speed, so that $$\\lambda = v / f$$ has no choice left.',
    },
    {
      stem: 'A float costs $5 and a stopwatch $10. With both you measure $v = f\\lambda$. What does the stopwatch tell?',
      right: 'the frequency',
      wrong: ['the wavelength', 'the amplitude', 'the depth of the water'],
      because: 'Count the swings of the float and divide by the time.',
    },
  ],
  'ch1-string': [
    {
      stem: 'A string is pulled **four times** as hard. How does the speed of its waves change?',
      right: 'It doubles.',
      wrong: ['It becomes four times as large.', 'It halves.', 'It stays the same.'],
      because: 'The speed goes with the square root of the tension, \\$$sqrt(F/mu)\\$$.',
    },
    {
      stem: 'Which string has the fastest waves?',
      right: 'a thin one, pulled tight',
      wrong: ['a thin one, hanging loose', 'a thick one, pulled tight', 'a thick one, hanging loose'],
      because: 'A light string is easily set in motion, and a tight one hands the pulse on sooner.',
    },
  ],
  'ch1-meeting': [
    {
      stem: 'A crest of 3 cm meets a trough of 2 cm. How high is the rope where they overlap?',
      right: '1 cm',
      wrong: ['5 cm', '6 cm', '0 cm'],
      because: 'Heights add, and that of a trough is negative: \\(3 + (-2) = 1\\).',
    },
    {
      stem: 'What happens to two pulses **after** they have met?',
      right: 'They go on as if nothing had happened.',
      wrong: ['They bounce off each other.', 'They stay together.', 'Both are gone.'],
      because: 'Waves run through each other.',
    },
  ],
  'ch1-exercises': [
    {
      stem: 'Which equation holds for water, sound and light alike?',
      right: '<math><mi>v</mi><mo>=</mo><mi>f</mi><mi>λ</mi></math>',
      wrong: [
        '<math><mi>v</mi><mo>=</mo><mi>f</mi><mo>/</mo><mi>λ</mi></math>',
        '<math><mi>v</mi><mo>=</mo><mi>λ</mi><mo>/</mo><mi>f</mi></math>',
        '<math><mi>v</mi><mo>=</mo><mi>T</mi><mi>λ</mi></math>',
      ],
      because: 'In each period the pattern moves on by one wavelength.',
    },
    {
      stem: 'A wave on a pond is 10 cm long and moves at 0.3 m/s. What is its frequency?',
      right: '3 Hz',
      wrong: ['0.03 Hz', '30 Hz', '0.3 Hz'],
      because: '\\(f = v / \\lambda = 0.3 / 0.1 = 3\\)',
    },
  ],
  'ch2-pressure': [
    {
      stem: 'An alarm clock rings under a glass bell from which the air is pumped. What do you notice?',
      right: 'It becomes quieter and quieter.',
      wrong: ['Its note becomes higher.', 'It becomes louder.', 'Its hammer stops.'],
      because: 'Sound needs matter to travel in.',
    },
    {
      stem: 'What does the wavy line show that we draw for a sound?',
      right: 'the pressure of the air',
      wrong: ['the path of the air', 'the speed of the sound', 'the temperature'],
      because: 'Its crests are compressions, its troughs rarefactions.',
    },
  ],
  'ch2-speed': [
    {
      stem: 'You see a flash and hear the thunder 9 seconds later. How far away is the storm?',
      right: 'about 3 km',
      wrong: ['about 9 km', 'about 1 km', 'about 27 km'],
      because: 'Divide the seconds by three.',
    },
    {
      stem: 'How fast is sound at 30 °C by the rule \\(v \\approx (331 + 0.6\\,\\vartheta)\\ \\mathrm{m/s}\\)?',
      right: '349 m/s',
      wrong: ['331 m/s', '361 m/s', '313 m/s'],
      because: '\\(331 + 0.6 \\times 30 = 349\\)',
    },
    {
      stem: 'In which of these does sound travel fastest?',
      right: 'steel',
      wrong: ['water', 'air', 'helium'],
      because: 'Stiffness counts for more than weight.',
    },
  ],
  'ch2-pitch': [
    {
      stem: 'A piano plays an A of 220 Hz. Which frequency has the A **two octaves** higher?',
      right: '880 Hz',
      wrong: ['440 Hz', '660 Hz', '222 Hz'],
      because: 'Each octave doubles the frequency: $$220*2*2$$',
    },
    {
      stem: 'Who hears a whistle of 30,000 Hz?',
      right: 'a dog',
      wrong: ['a child', 'an elephant', 'nobody'],
      because: 'Dogs hear up to 45,000 Hz, people up to 20,000 Hz.',
    },
  ],
  'ch2-loudness': [
    {
      stem: 'One violin plays at 70 dB. What is the level of **ten** such violins?',
      right: '80 dB',
      wrong: ['700 dB', '73 dB', '71 dB'],
      because: 'Ten times the intensity is ten decibels more.',
    },
    {
      stem: 'What makes a sound louder?',
      right: 'a larger amplitude',
      wrong: ['a higher frequency', 'a longer wave', 'a higher speed'],
      because: 'The pressure rises and falls further.',
    },
  ],
  'ch2-echo': [
    {
      stem: 'You clap your hands and hear the echo of a wall after 1 second. How far away is the wall?',
      right: 'about 170 m',
      wrong: ['about 340 m', 'about 680 m', 'about 34 m'],
      because: 'The sound runs there and back: \\(d = v t / 2\\).',
    },
    {
      stem: 'Why do bats call at such high frequencies?',
      right: 'Short waves show small things.',
      wrong: ['High notes travel faster.', 'High notes are louder.', 'Moths cannot hear low notes.'],
      because: 'A wave shows only what is not much smaller than its wavelength.',
    },
  ],
  'ch2-exercises': [
    {
      stem: 'A note of 686 Hz sounds in air at 20 °C. How long are its waves?',
      right: '0.5 m',
      wrong: ['2 m', '0.34 m', '5 m'],
      because: '\\(\\lambda = v / f = 343 / 686\\)',
    },
    {
      stem: 'What stays the same when sound passes from air into water?',
      right: 'its frequency',
      wrong: ['its speed', 'its wavelength', 'its direction, always'],
      because: 'The source sets it.',
    },
  ],
  'ch3-standing': [
    {
      stem: 'What do we call the points of a standing wave that never move?',
      right: 'nodes',
      wrong: ['antinodes', 'crests', 'harmonics'],
      because: 'There the two waves cancel at every moment.',
    },
    {
      stem: 'From one node to the next it is 30 cm. How long is the wave?',
      right: '60 cm',
      wrong: ['30 cm', '15 cm', '120 cm'],
      because: 'An arc is half a wave.',
    },
  ],
  'ch3-strings': [
    {
      stem: 'A string sounds at 110 Hz. Which of these is **not** one of its harmonics?',
      right: '275 Hz',
      wrong: ['220 Hz', '330 Hz', '550 Hz'],
      because: 'Harmonics are whole multiples of the fundamental: \\(f_n = n f_1\\).',
    },
    {
      stem: 'You press a string down exactly in the middle. What happens to its note?',
      right: 'It rises by an octave.',
      wrong: ['It falls by an octave.', 'It stays the same.', 'It rises by two octaves.'],
      because: 'Half the length means twice the frequency.',
    },
  ],
  'ch3-pipes': [
    {
      stem: 'What is there at the **closed** end of a pipe?',
      right: 'a node',
      wrong: ['an antinode', 'either of them', 'no air'],
      because: 'The air cannot move there.',
    },
    {
      stem: 'An open pipe sounds at 400 Hz. You close one end. What do you hear?',
      right: '200 Hz',
      wrong: ['800 Hz', '400 Hz', '100 Hz'],
      because: 'The closed pipe holds only a quarter of a wave.',
    },
  ],
  'ch3-timbre': [
    {
      stem: 'A flute and a violin play the same note, equally loud. What differs?',
      right: 'how strong their harmonics are',
      wrong: ['their fundamental', 'their amplitude', 'the speed of their sound'],
      because: 'The mixture of the harmonics is the colour of a sound.',
    },
  ],
  'ch3-doppler': [
    {
      stem: 'An ambulance drives **away** from you. How does its siren sound?',
      right: 'lower than to its driver',
      wrong: ['higher than to its driver', 'the same as to its driver', 'higher and higher'],
      because: 'Behind the ambulance the crests are further apart.',
    },
    {
      stem: 'Who notices no change of the note?',
      right: 'the driver of the ambulance',
      wrong: ['a child at the roadside', 'a cyclist who is overtaken', 'somebody at a window'],
      because: 'The driver moves with the source.',
    },
  ],
  'ch3-exercises': [
    {
      stem: 'A string of 0.5 m has waves of 200 m/s. What is its fundamental?',
      right: '200 Hz',
      wrong: ['100 Hz', '400 Hz', '50 Hz'],
      because: '\\(f_1 = v / 2L = 200 / 1\\)',
    },
  ],
};

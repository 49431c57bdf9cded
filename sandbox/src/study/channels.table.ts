/** A course of the study-video site. Topics stand below their chapters. */
export interface Channel {
  id: string;
  title: string;
  group: 'Science' | 'Mathematics' | 'Language';
  tutor?: string;
  /** Two colours of its pictures. */
  colours: [string, string];
  hasExams?: boolean;
  comingSoon?: boolean;
  chapters: Record<string, string[]>;
}

/** The subjects are those of the sample books; so are the chapters, as far as there is a book. */
export const CHANNELS: Channel[] = [
  {
    id: 'physics',
    title: 'Physics',
    group: 'Science',
    tutor: 'Amara Diallo',
    colours: ['#0b5c7a', '#6bc8de'],
    hasExams: true,
    chapters: {
      Waves: ['A disturbance that travels', 'Two kinds of waves', 'The speed of a wave', 'When waves meet'],
      Sound: ['Waves of pressure', 'High and low', 'Loud and soft', 'Echoes'],
      'Making music': ['Waves that stand still', 'Strings', 'Pipes', 'The Doppler effect'],
    },
  },
  {
    id: 'astronomy',
    title: 'Astronomy',
    group: 'Science',
    tutor: 'Mateo Ruiz',
    colours: ['#1b1f4b', '#8f8ae0'],
    chapters: {
      'Looking up': ['How the sky turns', 'Bright and faint'],
      'Finding north': ['The pole star', 'Latitude by eye'],
      Orion: ['A belt of three', 'How stars are born'],
    },
  },
  {
    id: 'chemistry',
    title: 'Chemistry',
    group: 'Science',
    tutor: 'Hanna Virtanen',
    colours: ['#7a2e5d', '#f0a6c8'],
    hasExams: true,
    chapters: {
      'Acids and bases': ['The pH scale', 'Red cabbage as an indicator'],
      Gases: ['Pressure and volume', 'What a balloon weighs'],
      Solutions: ['Salt and ice', 'Saturation'],
    },
  },
  {
    id: 'statistics',
    title: 'Statistics',
    group: 'Mathematics',
    tutor: 'Ruth Adeyemi',
    colours: ['#4a5a13', '#cfe07a'],
    hasExams: true,
    chapters: {
      Averages: ['Mean, median and mode', 'When the average misleads'],
      Percentages: ['Per cent and percentage points', 'Growth rates'],
      Correlation: ['Storks and babies', 'What a cause is'],
    },
  },
  {
    id: 'biology',
    title: 'Biology',
    group: 'Science',
    tutor: 'Noor van Dalen',
    colours: ['#1f6f43', '#a8dcb9'],
    chapters: {
      Plants: ['How leaves catch light', 'Water that climbs'],
      Seasons: ['Why leaves fall', 'How buds wait'],
    },
  },
  {
    id: 'calculus',
    title: 'Calculus I',
    group: 'Mathematics',
    tutor: 'Ines Halloran',
    colours: ['#8a5300', '#f5c26b'],
    chapters: {
      Limits: ['Getting closer', 'Limits that are not there'],
      Derivatives: ['Slopes', 'The chain rule'],
    },
  },
  {
    id: 'academic-writing',
    title: 'Academic writing',
    group: 'Language',
    colours: ['#5a3a28', '#e3bfa4'],
    chapters: {
      Essays: ['A thesis in one sentence', 'Paragraphs that hold'],
      Sources: ['Quoting', 'Listing'],
    },
  },
  {
    id: 'linear-algebra',
    title: 'Linear algebra',
    group: 'Mathematics',
    colours: ['#3a3f46', '#b9c2cc'],
    comingSoon: true,
    chapters: {},
  },
];

/** In the order in which the service likes them best. */
export const POPULAR = [
  'chemistry',
  'calculus',
  'astronomy',
  'biology',
  'statistics',
  'physics',
  'academic-writing',
];

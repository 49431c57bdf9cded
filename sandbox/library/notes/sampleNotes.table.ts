/** A passage that the sample instructor has marked. Notes without a course are for the instructor alone. */
export interface SampleNote {
  /** Name of the built book; other editions of it get the note too. */
  book: string;
  page: string;
  words: string;
  text: string;
  course?: string;
  color: 'Yellow' | 'Green' | 'Pink' | 'Blue';
}

const shared = (book: string, page: string, course: string, words: string, text: string): SampleNote => ({
  book,
  page,
  words,
  text,
  course,
  color: 'Blue',
});

export const SAMPLE_NOTES: SampleNote[] = [
  shared(
    'waves',
    'ch1-what',
    'phys-110',
    'a wave carries energy from one place to another without carrying the medium along.',
    'If you learn one sentence of this chapter by heart, take this one. We will come back to it every week.',
  ),
  shared(
    'waves',
    'ch1-speed',
    'phys-110',
    'Shake faster, and the waves become shorter, not quicker.',
    'Last year nearly everyone got this wrong in the first quiz. Try it with a rope before Thursday.',
  ),
  shared(
    'waves',
    'ch2-lab',
    'phys-110',
    'clap steadily, so that each clap falls exactly on the echo of the one before.',
    'We do this on the sports ground on Friday at 10. Bring two boards and a warm jacket.',
  ),
  shared(
    'waves',
    'ch2-echo',
    'sci-101',
    'a wave shows only things that are not much smaller than its wavelength.',
    'For the evening section: this is also why no microscope that works with light can show you an atom.',
  ),
  shared(
    'waves',
    'ch3-doppler',
    'sci-101',
    'nearly all of them are moving away from us.',
    'We talk about this on our night outside. Read the guide to the night sky until then.',
  ),
  shared(
    'kitchen',
    'cabbage',
    'sci-101',
    'Line the glasses up by colour.',
    'Take a photo of your row and bring it along.',
  ),
  {
    book: 'waves',
    page: 'ch3-strings',
    words: 'Pluck a guitar string and touch it lightly',
    text: 'Borrow the guitar from the music room.',
    color: 'Yellow',
  },
];

import { useText } from '../plan/texts/index.ts';
import { useWindowSize } from '../utilities/viewport.ts';

/** Windows from here on have room for a second sentence. */
const WIDE = 980;

/** Asks for the syllabus. */
export function SyllabusUploadPrompt({ onBoarding = false }: { onBoarding?: boolean }) {
  const say = useText();
  const { width } = useWindowSize();
  if (!onBoarding) return say('Upload-your-syllabus-to-get-the-most-out-of-Korvath');
  return [
    say('Upload-your-syllabus-and-get-ai-recommendations'),
    width >= WIDE && say('No-syllabus-Sharing-your-exam-schedule-works-too'),
  ]
    .filter(Boolean)
    .join(' ');
}

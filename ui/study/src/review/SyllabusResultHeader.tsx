import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';

import css from './SyllabusResultHeader.module.css';

interface SyllabusResultHeaderProps {
  orvixMode?: boolean;
  onBoarding?: boolean;
  styles?: StylesOf<'orvixMode' | 'title'>;
}

/** Heading of what was read in a syllabus, be it the student's own or a classmate's. */
export function SyllabusResultHeader({ orvixMode, onBoarding, styles = {} }: SyllabusResultHeaderProps) {
  const say = useText();
  if (!orvixMode) {
    return (
      <span className={onBoarding ? css.large : css.title} style={styles.title}>
        {say('Heres-what-we-got-from-your-syllabus')}
      </span>
    );
  }
  return (
    <>
      <span className={`${css.large} ${css.ofClass}`} style={styles.orvixMode}>
        {say('Someone-in-your-class-uploaded-the-syllabus')}
      </span>{' '}
      <span className={css.title} style={styles.title}>
        {say('Confirm-your-exam-information-to-get-started')}
      </span>
    </>
  );
}

import type { ReactNode } from 'react';

import css from './VantrelsExams.module.css';

interface StudyHelpBannerProps {
  title: ReactNode;
  description: ReactNode;
  /** Address of a picture, for where there is room beside the words. */
  illustration?: string;
  /** The ways on. */
  children?: ReactNode;
}

export function StudyHelpBanner({ title, description, illustration, children }: StudyHelpBannerProps) {
  return (
    <div className={css.banner}>
      <div>
        <h3>{title}</h3>
        <p>{description}</p>
        <div className={css.ways}>{children}</div>
      </div>
      {illustration && <img src={illustration} alt="" />}
    </div>
  );
}

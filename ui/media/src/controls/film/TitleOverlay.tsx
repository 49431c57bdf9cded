import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';

import css from './film.module.css';

export interface TitleOverlayProps {
  titleOverlay?: boolean;
  title?: Content;
  containerTitle?: Content;
}

/** The titles of a film, and of the work it belongs to, over its picture. */
export function TitleOverlay({ titleOverlay, title, containerTitle }: TitleOverlayProps) {
  if (!titleOverlay) return null;
  return (
    <>
      {containerTitle && <h1 className={css.work}>{Utilities.textFromContent(containerTitle)}</h1>}
      {title && <h2 className={css.name}>{Utilities.textFromContent(title)}</h2>}
    </>
  );
}

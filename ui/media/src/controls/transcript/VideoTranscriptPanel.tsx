import { findFilmSkin } from '../film/filmSkins.table.ts';
import { joinClasses } from '../place/themes.ts';
import {
  SearchableTranscriptPanel,
  type SearchableTranscriptPanelProps,
} from './SearchableTranscriptPanel.tsx';

import css from './VideoTranscriptPanel.module.css';

export interface VideoTranscriptPanelProps extends Omit<
  SearchableTranscriptPanelProps,
  'returnText' | 'className'
> {
  skin?: string;
}

/** What is said in a film, beside its picture: dark in the first skin, light in the second. */
export function VideoTranscriptPanel({ skin, ...panel }: VideoTranscriptPanelProps) {
  const { returnText, isDark } = findFilmSkin(skin).transcript;
  return (
    <SearchableTranscriptPanel
      {...panel}
      returnText={returnText}
      className={joinClasses(css.panel, isDark && css.dark, 'transcript-container')}
    />
  );
}

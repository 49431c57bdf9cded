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
  const isSkin1 = skin === 'skin1';
  return (
    <SearchableTranscriptPanel
      {...panel}
      returnText={isSkin1 ? 'TranscriptSyncToVideo' : 'TranscriptShowCurrent'}
      className={joinClasses(css.panel, !isSkin1 && css.dark, 'transcript-container')}
    />
  );
}

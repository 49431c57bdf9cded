import Tooltip from '@mui/material/Tooltip';
import { ArrowBigUp, MessageSquare } from 'lucide-react';
import { type CSSProperties, Fragment } from 'react';

import { EyeIcon } from '../../icons/icons.tsx';
import { SrOnlyText } from '../../pieces/SrOnlyText.tsx';
import { useText } from '../texts/index.ts';

import css from './info.module.css';

type Count = 'views' | 'rank' | 'comments';

export interface VideoStatsProps {
  metadata: Partial<Record<Count, number>>;
  /** Counts of nothing, and worse, are shown as well. */
  showNegativeRanks?: boolean;
  statsStyles?: Partial<Record<Count, { title?: CSSProperties; icon?: CSSProperties }>>;
}

const COUNTS = [
  { key: 'views', text: 'Number-of-views', Icon: EyeIcon, size: 15 },
  { key: 'rank', text: 'Number-of-upvotes', Icon: ArrowBigUp, size: 13 },
  { key: 'comments', text: 'Number-of-comments', Icon: MessageSquare, size: 14 },
] as const;

export function VideoStats({ metadata, showNegativeRanks = false, statsStyles }: VideoStatsProps) {
  const say = useText();
  const shown = COUNTS.filter(({ key }) => showNegativeRanks || (metadata[key] ?? 0) > 0);
  return (
    <div className={css.stats}>
      {shown.map(({ key, text, Icon, size }, place) => (
        <Fragment key={key}>
          {place > 0 && <span aria-hidden className={css.dot} />}
          <Tooltip title={say(text)} placement="top" arrow describeChild>
            <span className={css.count}>
              <SrOnlyText>{say(text)}</SrOnlyText>
              <span style={statsStyles?.[key]?.title}>{metadata[key] ?? 0}</span>
              <Icon aria-hidden width={size} height={size} style={statsStyles?.[key]?.icon} />
            </span>
          </Tooltip>
        </Fragment>
      ))}
    </div>
  );
}

import type { StudyAsset } from '@velmora/study/services';
import { Suspense } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../../foundation/styles/tokens.ts';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { RemediationPracticeCard } from './RemediationPracticeCard.tsx';
import { DEFAULT_ENV, type RemediationProps } from './remediationProps.ts';
import { RemediationVideoCard } from './RemediationVideoCard.tsx';

interface RemediationComponentProps extends RemediationProps {
  /** Films. */
  asset?: StudyAsset | readonly StudyAsset[];
  practiceAsset?: StudyAsset | readonly StudyAsset[];
  showOnly?: 'video' | 'problem';
}

const TABLET = tokens['mlg-max'];
const PHONE = tokens['md-sm-max'];
const half = 'calc(50% - 8px)';

const useStyles = makeStyles({ name: 'RemediationComponent' })({
  row: { display: 'flex', flexWrap: 'wrap', alignItems: 'stretch', gap: 16, width: '100%' },
  slot: { boxSizing: 'border-box', minHeight: 250, overflow: 'hidden', overflowWrap: 'anywhere' },
  one: { width: '50%' },
  two: { width: half, [PHONE]: { width: '100%' } },
  more: {
    width: 'calc(33.333% - 11px)',
    [TABLET]: { width: half },
    [PHONE]: { width: '100%' },
  },
});

/** Films and questions that help with a topic, side by side. */
export function RemediationComponent({
  asset,
  practiceAsset,
  showOnly,
  channelId,
  env = DEFAULT_ENV,
  getUserCallback,
  onSeeInVantrelsLinkClick,
  containerProps,
}: RemediationComponentProps) {
  const { classes, cx } = useStyles();
  const [videos, problems] = [toList(asset), toList(practiceAsset)];
  const shown = {
    videos: showOnly === 'problem' ? [] : videos,
    problems: showOnly === 'video' ? [] : problems,
  };
  const user = getUserCallback?.();
  if (shown.videos.length + shown.problems.length === 0 || !user) return null;

  const total = videos.length + problems.length;
  const slot = cx(classes.slot, total === 1 ? classes.one : total === 2 ? classes.two : classes.more);
  const shared = { env, user, channelId, onSeeInVantrelsLinkClick };
  return (
    <div className={classes.row} {...containerProps}>
      <Suspense>
        {shown.videos.map((video, index) => (
          <div key={video.id || `video-${index}`} className={slot}>
            <RemediationVideoCard asset={video} {...shared} />
          </div>
        ))}
        {shown.problems.map((problem, index) => (
          <div key={problem.id || `practice-${index}`} className={slot}>
            <RemediationPracticeCard asset={problem} {...shared} />
          </div>
        ))}
      </Suspense>
    </div>
  );
}

export const RemediationContainer = withLibraryTexts(RemediationComponent);

function toList(assets?: StudyAsset | readonly StudyAsset[]): readonly StudyAsset[] {
  if (!assets) return [];
  return Array.isArray(assets) ? (assets as readonly StudyAsset[]) : [assets as StudyAsset];
}

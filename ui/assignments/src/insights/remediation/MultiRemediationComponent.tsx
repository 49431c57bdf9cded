import type { StudyAsset } from '@velmora/study/services';
import { Suspense, useEffect, useEffectEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../../foundation/styles/tokens.ts';
import { CardCarousel } from './CardCarousel.tsx';
import { RemediationPracticeCard } from './RemediationPracticeCard.tsx';
import { DEFAULT_ENV, type RemediationProps } from './remediationProps.ts';
import { RemediationVideoCard } from './RemediationVideoCard.tsx';
import { useCardWidth } from './useCardWidth.ts';

interface MultiRemediationProps extends RemediationProps {
  assets?: readonly StudyAsset[];
  /** Which assets are drawn as films, and which as questions. */
  type?: { video: readonly string[]; practice: readonly string[] };
  /** Called once, after the first drawing. */
  onInit?: () => void;
}

const TYPES = { video: ['video-stream'], practice: ['multiple-choice'] };

const useStyles = makeStyles({ name: 'MultiRemediationComponent' })({
  root: {
    '--card-height': '297px',
    '--card-max-width': '318px',
    [tokens['md-sm-min']]: { '--card-height': '300px', '--card-max-width': '334px' },
    [tokens['mlg-min']]: { '--card-height': '356px', '--card-max-width': '408px' },
    [tokens['3xl-min']]: { '--card-height': '356px', '--card-max-width': '390px' },
  },
  slide: {
    display: 'flex',
    flexDirection: 'column',
    gap: 12,
    boxSizing: 'border-box',
    width: 'var(--assetsContainer-width)',
    maxWidth: 'var(--card-max-width)',
    minHeight: 'var(--card-height)',
  },
});

/** Films and questions that help with a topic, in a row that moves. */
export function MultiRemediationComponent({
  assets = [],
  type = TYPES,
  channelId,
  env = DEFAULT_ENV,
  getUserCallback,
  onSeeInVantrelsLinkClick,
  containerProps,
  onInit,
}: MultiRemediationProps) {
  const { classes } = useStyles();
  const measure = useCardWidth();
  const init = useEffectEvent(() => onInit?.());
  useEffect(() => init(), []);
  const user = getUserCallback?.();
  const isWanted = assets.length > 0 && type.video.length > 0 && type.practice.length > 0;
  if (!isWanted || !user) return null;

  const shared = { env, user, channelId, onSeeInVantrelsLinkClick };
  return (
    <div ref={measure} className={classes.root} {...containerProps}>
      <Suspense>
        <CardCarousel enableSlider enableArrowNav dots>
          {assets.map((asset, index) => (
            <div key={asset.id || `asset-${index}`} className={classes.slide} data-remediation-item>
              {type.video.includes(asset.type) && <RemediationVideoCard asset={asset} {...shared} />}
              {type.practice.includes(asset.type) && <RemediationPracticeCard asset={asset} {...shared} />}
            </div>
          ))}
        </CardCarousel>
      </Suspense>
    </div>
  );
}

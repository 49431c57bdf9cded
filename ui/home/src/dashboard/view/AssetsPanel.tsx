import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Link from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import { env } from '@velmora/framework/environment';
import { studyComponents } from '@velmora/study/components';
import { lazy, type ReactNode, Suspense } from 'react';

import { ErrorBoundary } from '../pieces/ErrorBoundary.tsx';
import { Kept } from '../pieces/Kept.tsx';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';
import { SIDE_PANEL } from './panelStyles.ts';

const StudyAssetCards = lazy(async () => ({ default: await studyComponents.StudyAssetCards() }));

/** Scrolls in what room there is; the frames of what has the keys stay whole. */
const LIST = {
  flex: 1,
  minHeight: 0,
  overflow: 'hidden auto',
  marginTop: 1,
  marginInlineEnd: -1.5,
  paddingInlineEnd: 1.5,
  paddingBlock: 0.5,
} as const;

/** Films and questions that go with the chapter at hand. */
export function AssetsPanel(props: HeroDashboardProps) {
  return (
    <Box sx={SIDE_PANEL}>
      <Typography variant="h4" component="h3">
        <Text id="assets" />
      </Typography>
      <Assets {...props} />
    </Box>
  );
}

export function Assets(props: HeroDashboardProps) {
  const { data, onAssetCardClick, onAssetsRetry, onHeroHeaderCTAClick } = props;
  const { channel, channelId, description } = data.heroHeader;
  return (
    <>
      {(data.missingAssets || description) && (
        <Typography variant="caption" color="textSecondary">
          {data.missingAssets ? <Text id={data.missingAssets} /> : description}
        </Typography>
      )}
      {data.missingAssets === 'assetsFailed' && (
        <Button variant="outlined" onClick={onAssetsRetry} sx={{ alignSelf: 'start', mt: 1 }}>
          <Text id="tryAgain" />
        </Button>
      )}
      <Box sx={LIST}>
        {/* A film that plays in a window goes on while its viewer looks at something else. */}
        <Kept id={`films ${channelId}`}>
          <ErrorBoundary>
            <Suspense>
              <StudyAssetCards
                env={env.ENVIRONMENT}
                channelId={channelId ?? ''}
                assets={data.assets}
                source="plusAuthHP"
                isCompact
                onOpenPage={(asset, event) => {
                  event.preventDefault();
                  onAssetCardClick(asset, { url: asset.vantrelsUrl });
                }}
              />
            </Suspense>
          </ErrorBoundary>
        </Kept>
      </Box>
      <Box sx={{ display: 'flex', flexWrap: 'wrap', columnGap: 2, mt: 'auto', pt: 1 }}>
        <ChannelWays {...props} />
        {!data.promotionalLinks && channel && (
          <Way onOpen={onHeroHeaderCTAClick}>
            <Text id="openSite" values={{ channel }} />
          </Way>
        )}
      </Box>
    </>
  );
}

/** To all pages of the channel, where there are several. */
export function ChannelWays({ data, onPromotionalLinksClick }: HeroDashboardProps) {
  return data.promotionalLinks?.map((kind) => (
    <Way key={kind} onOpen={() => onPromotionalLinksClick(kind)}>
      <Text id={kind} />
    </Way>
  ));
}

/** To a page of the channel. */
function Way({ onOpen, children }: { onOpen: () => void; children: ReactNode }) {
  return (
    <Link component="button" type="button" variant="body2" onClick={onOpen}>
      {children}
    </Link>
  );
}

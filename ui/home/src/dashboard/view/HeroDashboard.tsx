import Box from '@mui/material/Box';
import Paper from '@mui/material/Paper';
import { CONSTANTS } from '@velmora/framework/constants';
import { useEffect, useRef } from 'react';

import { NARROW_HERO } from '../heroRoom.tsx';
import { COURSE_TAB } from '../model/hero.table.ts';
import { AssetsPanel } from './AssetsPanel.tsx';
import { BookPanel } from './BookPanel.tsx';
import { ChannelPanel } from './ChannelPanel.tsx';
import { ContentsPanel } from './ContentsPanel.tsx';
import type { HeroDashboardProps } from './heroProps.ts';
import { MarketingPanel } from './MarketingPanel.tsx';
import { PlanStrip } from './PlanStrip.tsx';
import { PromotionalPanel } from './PromotionalPanel.tsx';
import { RelatedChannelPanel } from './RelatedChannelPanel.tsx';
import { StudyPanel } from './StudyPanel.tsx';

/** The head of the home page: what the user studies, and one step further into it. */
export function HeroDashboard(props: HeroDashboardProps) {
  const { className, bannerType, config, data, components, onInit } = props;
  const { componentsToRender: pieces } = config;
  // Why the service has none is said in their place.
  const isMissing = data.missingAssets !== undefined && data.heroContentCard?.book?.isOnline;
  const hasAssets = Boolean(pieces.showAssets) && (data.assets.length > 0 || isMissing);
  const exams = pieces.showExamPrepCard && components.ExamPrepComponent;
  const isMarketing = bannerType === CONSTANTS.BANNER_TYPE.MARKETING_TEMPLATE;

  const init = useRef(onInit);
  const hasPlan = data.subscriptionStatus.listContent.length > 0;
  const hasSideCard = !exams && !hasAssets;
  const hasRelated = hasSideCard && Boolean(data.relatedChannelCard);
  const { channelId } = data.heroHeader;
  // Pieces that came later are reported, too, once they are seen.
  useEffect(() => init.current?.(), [bannerType, channelId, hasPlan, hasRelated]);
  return (
    <Paper
      component="section"
      elevation={1}
      data-title={COURSE_TAB}
      data-order={1}
      // Its pieces go with the plan and the network.
      data-keeps-focus
      className={className}
      sx={{
        display: 'flex',
        flexDirection: 'column',
        height: '100%',
        borderRadius: 1.5,
        overflow: 'hidden',
        [NARROW_HERO]: { height: 'auto' },
      }}
    >
      {isMarketing ? (
        <MarketingPanel {...props} />
      ) : (
        <Box
          sx={{
            flex: 1,
            minHeight: 0,
            display: 'flex',
            [NARROW_HERO]: { flexDirection: 'column' },
          }}
        >
          {bannerType === CONSTANTS.BANNER_TYPE.CHANNEL ? (
            <ChannelPanel {...props} />
          ) : (
            <BookPanel {...props} />
          )}
          <ContentsPanel {...props} />
          {exams && <StudyPanel {...props} exams={exams} />}
          {!exams && hasAssets && <AssetsPanel {...props} />}
          {hasSideCard && <SideCard {...props} />}
        </Box>
      )}
      {!isMarketing && <PlanStrip {...props} />}
    </Paper>
  );
}

/** Beside a book without films of its own there is room for one card. */
function SideCard({ config, data, onRelatedChannelClick, onPromotionalCardCTAClick }: HeroDashboardProps) {
  const { relatedChannelCard: related, promotionalCard: promotion } = data;
  if (config.componentsToRender.showRelatedChannelCard && related) {
    return <RelatedChannelPanel card={related} onOpen={onRelatedChannelClick} />;
  }
  return promotion && <PromotionalPanel card={promotion} onOpen={onPromotionalCardCTAClick} />;
}

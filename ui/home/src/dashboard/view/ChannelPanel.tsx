import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { ExternalLink } from 'lucide-react';
import { useLayoutEffect, useRef, useState } from 'react';

import { ConfirmDialog } from '../../header/ConfirmDialog.tsx';
import { clampTo } from '../../shelf/clampTo.ts';
import { Text } from '../texts/index.ts';
import { ChannelWays } from './AssetsPanel.tsx';
import { ChannelPicture } from './ChannelPicture.tsx';
import type { HeroDashboardProps } from './heroProps.ts';
import { LEAD_PANEL } from './panelStyles.ts';

/** A study-video course that was taken without a book. */
export function ChannelPanel(props: HeroDashboardProps) {
  const { data, handleCtaClick, onRemoveCourse } = props;
  const [isAsking, setAsking] = useState(false);
  const panel = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const own = panel.current;
    return () => {
      // The button that removed the course goes with it.
      const { activeElement } = document;
      const [tab] = document.querySelectorAll<HTMLElement>('[role="tab"]');
      if (own?.contains(activeElement) || activeElement === document.body) tab?.focus();
    };
  }, []);
  const card = data.heroContentCard;
  if (!card) return null;
  const dialog = card.removeCourseDialogData;
  return (
    <Box ref={panel} sx={LEAD_PANEL}>
      <Typography variant="overline" color="textSecondary">
        {card.heading}
      </Typography>
      <Typography variant="h3" component="h2" sx={{ ...clampTo(2), flex: 'none' }}>
        {card.title}
      </Typography>
      <ChannelPicture address={card.thumbnailImage} />
      <Box sx={{ display: 'flex', flexWrap: 'wrap', gap: 1 }}>
        {card.callForAction && (
          <Button variant="contained" startIcon={<ExternalLink aria-hidden />} onClick={handleCtaClick}>
            {card.callForAction.text}
          </Button>
        )}
        {dialog && (
          <Button color="secondary" onClick={() => setAsking(true)}>
            <Text id="removeCourse" />
          </Button>
        )}
      </Box>
      <Box sx={{ display: 'flex', flexWrap: 'wrap', columnGap: 2, mt: 'auto', pt: 1 }}>
        <ChannelWays {...props} />
      </Box>
      {dialog && (
        <ConfirmDialog
          isOpen={isAsking}
          title={dialog.title}
          text={dialog.description}
          action={dialog.primaryCtaText}
          cancel={dialog.secondaryCtaText}
          onClose={() => setAsking(false)}
          onConfirm={() => {
            setAsking(false);
            void onRemoveCourse();
          }}
        />
      )}
    </Box>
  );
}

import Box from '@mui/material/Box';
import ButtonBase from '@mui/material/ButtonBase';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import Typography from '@mui/material/Typography';
import { Icon } from '@velmora/framework/components';
import { observer } from 'mobx-react-lite';

import { STOP } from '../../panels/useListKeys.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceSelectIndicator, StateMark } from './ResourceSelectIndicator.tsx';
import { ResourceTypeThumbnail } from './ResourceTypeThumbnail.tsx';
import { pageClass } from './scrolling.ts';

interface ResourceCardItemProps {
  entry: ResourceCard;
  isTicked: boolean;
}

/** The name opens the resource from anywhere on the card; the checkbox and the hint lie above it. */
export const ResourceCardItem = observer(function ResourceCardItem({
  entry,
  isTicked,
}: ResourceCardItemProps) {
  const { resources, isFilterDropDownOpen, currentPageId, handlers } = usePanelFacts();
  const { name, pageId, path } = entry;
  const isDisabled = isFilterDropDownOpen || isBulkDownloadInProgress(resources.bulkDownloadStatus);
  const isShown = pageId !== '' && currentPageId.includes(pageId);
  return (
    <Box
      component="li"
      className={`resource-card-item ${pageClass(pageId)}`}
      sx={{ ...CARD, borderColor: isShown ? 'primary.main' : 'divider' }}
    >
      <Box sx={{ display: 'flex', alignItems: 'flex-start', height: 34, gap: 0.5 }}>
        <ButtonBase
          {...STOP}
          className={`resource-card-item-heading-name ${isFilterDropDownOpen ? 'item-disable' : 'item-enabled'}`}
          disabled={isDisabled}
          onClick={() => handlers.handleResourceClick(entry)}
          sx={{ ...NAME, color: isFilterDropDownOpen ? '#6a7070' : 'text.primary' }}
        >
          <span dir="auto">{name}</span>
        </ButtonBase>
        <ResourceSelectIndicator entry={entry} isTicked={isTicked} />
      </Box>
      <ResourceTypeThumbnail contentTypeValue={entry.contentTypeValue} />
      <Box sx={{ display: 'flex', alignItems: 'center', gap: 0.5, height: 20 }}>
        <Typography variant="caption" color="textSecondary" sx={{ flex: 1 }}>
          {/* Stays English in every language. */}
          {pageId && `Page ${pageId}`}
        </Typography>
        {!isTicked && <StateMark entry={entry} />}
        {!pageId && path && (
          <Tooltip
            arrow
            title={path}
            slotProps={{ tooltip: { sx: { bgcolor: '#000' } }, arrow: { sx: { color: '#000' } } }}
          >
            <IconButton
              size="small"
              sx={{
                p: 0,
                width: 20,
                height: 20,
                color: isFilterDropDownOpen ? 'text.disabled' : 'text.secondary',
              }}
            >
              <Icon name="Information" size="small" />
            </IconButton>
          </Tooltip>
        )}
      </Box>
    </Box>
  );
});

const CARD = {
  position: 'relative',
  boxSizing: 'border-box',
  width: 150,
  height: 150,
  marginInlineStart: '20px',
  p: '8px 12px',
  border: '1px solid',
  borderRadius: '8px',
  bgcolor: 'surface.raised',
  // The panel's head lies over what scrolls under it.
  scrollMarginBlock: '11rem 1rem',
  '&:has(.resource-card-item-heading-name:hover)': { boxShadow: 4 },
} as const;

const NAME = {
  flex: 1,
  minWidth: 0,
  justifyContent: 'flex-start',
  textAlign: 'start',
  fontFamily: 'inherit',
  fontSize: 14,
  fontWeight: 600,
  lineHeight: '17px',
  position: 'static',
  // Makes the whole card its button.
  '&::after': { content: '""', position: 'absolute', inset: 0, borderRadius: '8px' },
  '&:focus-visible': { outline: 'none' },
  '&:focus-visible::after': { outline: '3px solid', outlineColor: 'primary.main' },
  '> span': {
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    WebkitLineClamp: 2,
    overflow: 'hidden',
    overflowWrap: 'anywhere',
  },
} as const;

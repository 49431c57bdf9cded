import Box from '@mui/material/Box';
import { Icon } from '@velmora/framework/components';

import { DEFAULT_ICON } from '../model/contentTypes.table.ts';
import { getContentTypeDetails } from '../model/resourceRules.ts';
import { usePanelFacts } from './panelContext.ts';
import { getThumbnailColorPalette, TYPE_COLORS } from './thumbnailColors.table.ts';

/** Tells the type of a card by its icon and colour. */
export function ResourceTypeThumbnail({ contentTypeValue }: { contentTypeValue: string }) {
  const { theme } = usePanelFacts();
  const { backgroundColor, color } = getThumbnailColorPalette(theme);
  const name = TYPE_COLORS[contentTypeValue] ?? 'yellowPrimary';
  const [type] = getContentTypeDetails(contentTypeValue, 'value');
  return (
    <Box
      className={`resource-card-action-item-image ${contentTypeValue}`}
      sx={{
        display: 'grid',
        placeItems: 'center',
        width: 124,
        height: 70,
        my: '4px',
        borderRadius: '8px',
        bgcolor: backgroundColor[name],
        color: color[name],
      }}
    >
      <Box
        className="resource-card-action-item-image-circle"
        sx={{
          display: 'grid',
          placeItems: 'center',
          width: 40,
          height: 40,
          borderRadius: '50%',
          bgcolor: 'surface.raised',
        }}
      >
        <Icon name={type?.icon ?? DEFAULT_ICON} size="small" />
      </Box>
    </Box>
  );
}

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
    <div
      className={`resource-card-action-item-image ${contentTypeValue}`}
      style={{ backgroundColor: backgroundColor[name], color: color[name] }}
    >
      <span className="resource-card-action-item-image-circle">
        <Icon name={type?.icon ?? DEFAULT_ICON} size="small" />
      </span>
    </div>
  );
}

import { Icon } from '@velmora/framework/components';
import { STOP } from '@velmora/framework/keys';
import { observer } from 'mobx-react-lite';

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
  const { name, pageId, path, contentTypeValue } = entry;
  const isDisabled = isFilterDropDownOpen || isBulkDownloadInProgress(resources.bulkDownloadStatus);
  const look = isFilterDropDownOpen ? 'item-disable' : 'item-enabled';
  return (
    <li
      className={`resource-card-item ${pageClass(pageId)}`}
      data-shown={(pageId && currentPageId.includes(pageId)) || undefined}
    >
      <div className="resource-card-item-heading">
        <button
          type="button"
          {...STOP}
          className={`resource-card-item-heading-name ${look}`}
          disabled={isDisabled}
          onClick={() => handlers.handleResourceClick(entry)}
        >
          <span dir="auto">{name}</span>
        </button>
        <ResourceSelectIndicator entry={entry} isTicked={isTicked} />
      </div>
      <ResourceTypeThumbnail contentTypeValue={contentTypeValue} />
      <div className="resource-card-item-information">
        {/* Stays English in every language. */}
        <span className="resource-page-number">{pageId && `Page ${pageId}`}</span>
        {!isTicked && <StateMark entry={entry} />}
        {!pageId && path && (
          <button type="button" className={`resource-hint ${look}`} aria-label={path} data-hint={path}>
            <Icon name="Information" size="small" />
          </button>
        )}
      </div>
    </li>
  );
});

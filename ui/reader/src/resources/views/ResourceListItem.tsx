import { Icon } from '@velmora/framework/components';
import { STOP } from '@velmora/framework/keys';
import { ChevronDown, ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

import { DEFAULT_ICON } from '../model/contentTypes.table.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { getContentTypeDetails, isBulkDownloadInProgress, isTicked } from '../model/resourceRules.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceSelectIndicator, StateMark } from './ResourceSelectIndicator.tsx';
import { pageClass } from './scrolling.ts';
import { useScrollToPages } from './useScrollToPages.ts';

interface ResourceListProps {
  entries: readonly ResourceCard[];
  /** Counts the topics above, from 1. */
  level?: number;
}

/** Entries in rows, those of a topic below it. */
export const ResourceList = observer(function ResourceList({ entries, level = 1 }: ResourceListProps) {
  const { resources, showDownload } = usePanelFacts();
  useScrollToPages();
  return (
    <ul className="resource-list-items">
      {entries.map((entry) => (
        <ResourceListItem
          key={entry.id}
          entry={entry}
          level={level}
          ticked={showDownload && isTicked(entry, resources.selectedResources)}
        />
      ))}
    </ul>
  );
});

interface ResourceListItemProps {
  entry: ResourceCard;
  level: number;
  ticked: boolean;
}

const ResourceListItem = observer(function ResourceListItem({ entry, level, ticked }: ResourceListItemProps) {
  const { resources, isFilterDropDownOpen, currentPageId, handlers } = usePanelFacts();
  const [isOpen, setOpen] = useState(true);
  const { name, pageId, contentTypeValue, subtopic } = entry;
  const isDisabled = isFilterDropDownOpen || isBulkDownloadInProgress(resources.bulkDownloadStatus);
  const [type] = getContentTypeDetails(contentTypeValue, 'value');
  const Chevron = isOpen ? ChevronDown : ChevronRight;
  return (
    <li className={pageClass(pageId)}>
      <div
        className="resource-list-item"
        data-shown={(pageId && currentPageId.includes(pageId)) || undefined}
      >
        <button
          type="button"
          {...STOP}
          disabled={isDisabled && !subtopic}
          aria-expanded={subtopic && isOpen}
          onClick={() => (subtopic ? setOpen(!isOpen) : handlers.handleResourceClick(entry))}
          style={{ paddingInlineStart: 10 + level * 10 }}
        >
          {subtopic ? (
            <Chevron aria-hidden size={20} color="var(--velmora-palette-primary-main)" />
          ) : (
            <Icon name={type?.icon ?? DEFAULT_ICON} size="small" color="action" />
          )}
          <span className="resource-list-item-name" dir="auto">
            {name}
          </span>
          {/* Stays English in every language. */}
          {pageId && <span className="resource-page-number">{`Page ${pageId}`}</span>}
        </button>
        {!ticked && <StateMark entry={entry} />}
        <span className="resource-list-item-choice">
          <ResourceSelectIndicator entry={entry} isTicked={ticked} />
        </span>
      </div>
      {subtopic && isOpen && <ResourceList entries={subtopic} level={level + 1} />}
    </li>
  );
});

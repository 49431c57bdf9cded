import Box from '@mui/material/Box';
import Collapse from '@mui/material/Collapse';
import List from '@mui/material/List';
import ListItem from '@mui/material/ListItem';
import ListItemButton from '@mui/material/ListItemButton';
import Typography from '@mui/material/Typography';
import { Icon } from '@velmora/framework/components';
import { ChevronDown, ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

import { STOP } from '../../panels/useListKeys.ts';
import { DEFAULT_ICON } from '../model/contentTypes.table.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { getContentTypeDetails, isBulkDownloadInProgress, isTicked } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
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
export function ResourceList({ entries, level = 1 }: ResourceListProps) {
  const say = useText();
  useScrollToPages();
  const list = (
    <List disablePadding sx={level > 1 ? { paddingInlineStart: 2 } : {}}>
      {entries.map((entry) => (
        <ResourceListItem key={entry.id} entry={entry} level={level} />
      ))}
    </List>
  );
  return level > 1 ? list : <nav aria-label={say('levels')}>{list}</nav>;
}

const ResourceListItem = observer(function ResourceListItem({
  entry,
  level,
}: {
  entry: ResourceCard;
  level: number;
}) {
  const { resources, showDownload, isFilterDropDownOpen, currentPageId, handlers } = usePanelFacts();
  const [isOpen, setOpen] = useState(true);
  const { name, pageId, contentTypeValue, subtopic } = entry;
  const ticked = showDownload && isTicked(entry, resources.selectedResources);
  const isDisabled = isFilterDropDownOpen || isBulkDownloadInProgress(resources.bulkDownloadStatus);
  const [type] = getContentTypeDetails(contentTypeValue, 'value');
  const Chevron = isOpen ? ChevronDown : ChevronRight;
  return (
    <>
      <ListItem
        disablePadding
        className={pageClass(pageId)}
        sx={{ borderBottom: '1px solid', borderColor: 'divider', pr: 2, scrollMarginBlock: '11rem 1rem' }}
      >
        <ListItemButton
          {...STOP}
          disabled={isDisabled && !subtopic}
          selected={pageId !== '' && currentPageId.includes(pageId)}
          aria-expanded={subtopic && isOpen}
          onClick={() => (subtopic ? setOpen(!isOpen) : handlers.handleResourceClick(entry))}
          sx={{ gap: 1.25, paddingInlineStart: `${10 + level * 10}px`, py: 1, minWidth: 0 }}
        >
          {subtopic ? (
            <Box component={Chevron} aria-hidden sx={{ width: 20, flex: 'none', color: 'primary.main' }} />
          ) : (
            <Icon name={type?.icon ?? DEFAULT_ICON} size="small" color="action" />
          )}
          <Typography variant={subtopic ? 'subtitle2' : 'body2'} component="span" dir="auto" sx={{ flex: 1 }}>
            {name}
          </Typography>
          {pageId && (
            <Typography variant="caption" color="textSecondary">
              {/* Stays English in every language. */}
              {`Page ${pageId}`}
            </Typography>
          )}
        </ListItemButton>
        {!ticked && <StateMark entry={entry} />}
        <Box sx={{ display: 'flex', justifyContent: 'center', minWidth: 32, color: 'primary.main' }}>
          <ResourceSelectIndicator entry={entry} isTicked={ticked} />
        </Box>
      </ListItem>
      {subtopic && (
        <Collapse in={isOpen} unmountOnExit component="li" sx={{ listStyle: 'none' }}>
          <ResourceList entries={subtopic} level={level + 1} />
        </Collapse>
      )}
    </>
  );
});

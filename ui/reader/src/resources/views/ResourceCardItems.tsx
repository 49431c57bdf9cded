import Box from '@mui/material/Box';
import { observer } from 'mobx-react-lite';

import type { ResourceCard } from '../model/resourceCard.ts';
import { isTicked } from '../model/resourceRules.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceCardItem } from './ResourceCardItem.tsx';
import { useScrollToPages } from './useScrollToPages.ts';

export const ResourceCardItems = observer(function ResourceCardItems({
  entries,
}: {
  entries: readonly ResourceCard[];
}) {
  const { resources, showDownload } = usePanelFacts();
  useScrollToPages();
  return (
    <Box
      component="ul"
      className="resource-card-items"
      sx={{ display: 'flex', flexWrap: 'wrap', rowGap: '20px', m: 0, p: 0, listStyle: 'none' }}
    >
      {entries.map((entry) => (
        <ResourceCardItem
          key={entry.id}
          entry={entry}
          isTicked={showDownload && isTicked(entry, resources.selectedResources)}
        />
      ))}
    </Box>
  );
});

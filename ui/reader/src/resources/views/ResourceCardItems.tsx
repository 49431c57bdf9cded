import { observer } from 'mobx-react-lite';

import type { ResourceCard } from '../model/resourceCard.ts';
import { isTicked } from '../model/resourceRules.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceCardItem } from './ResourceCardItem.tsx';
import { useScrollToPages } from './useScrollToPages.ts';

interface ResourceCardItemsProps {
  entries: readonly ResourceCard[];
}

export const ResourceCardItems = observer(function ResourceCardItems({ entries }: ResourceCardItemsProps) {
  const { resources, showDownload } = usePanelFacts();
  useScrollToPages();
  return (
    <ul className="resource-card-items">
      {entries.map((entry) => (
        <ResourceCardItem
          key={entry.id}
          entry={entry}
          isTicked={showDownload && isTicked(entry, resources.selectedResources)}
        />
      ))}
    </ul>
  );
});

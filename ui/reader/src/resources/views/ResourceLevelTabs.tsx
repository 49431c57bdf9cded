import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';
import { observer } from 'mobx-react-lite';

import { isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';

/** Resources of the whole book, or those of its pages. Where there is only one of both, its tab does nothing. */
export const ResourceLevelTabs = observer(function ResourceLevelTabs() {
  const { resources, handlers } = usePanelFacts();
  const { isBookResource, isPageResource, resourceLevelTab, bulkDownloadStatus } = resources;
  const say = useText();
  const hasBoth = isBookResource && isPageResource;
  const disabled = isBulkDownloadInProgress(bulkDownloadStatus);
  const tabs = [isBookResource && ('book' as const), isPageResource && ('page' as const)].filter(
    (tab) => tab !== false,
  );
  if (tabs.length === 0) return null;
  const shown = hasBoth && resourceLevelTab === 'page' ? 1 : 0;
  return (
    <Tabs
      value={shown}
      variant="fullWidth"
      aria-label={say('levels')}
      onChange={(_event, tab: number) => hasBoth && handlers.handleResourceLevelTabChange(tab)}
      sx={PILL}
    >
      {tabs.map((tab) => {
        const index = tab === 'book' ? 0 : 1;
        return (
          <Tab
            key={tab}
            id={`book-page-tab-${index}`}
            aria-controls={tab === resourceLevelTab ? `book-page-tabpanel-${index}` : undefined}
            label={say(tab)}
            disabled={disabled}
          />
        );
      })}
    </Tabs>
  );
});

const PILL = {
  width: 164,
  minHeight: 36,
  p: '3px',
  boxSizing: 'border-box',
  borderRadius: '41px',
  bgcolor: 'surface.sunken',
  '& .MuiTabs-indicator': { display: 'none' },
  '& .MuiTab-root': { minWidth: 0, minHeight: 30, p: 0, borderRadius: '41px', typography: 'body2' },
  '& .Mui-selected': { bgcolor: 'background.paper', boxShadow: 1, fontWeight: 700 },
} as const;

import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { useListKeys } from '@velmora/framework/keys';
import type { ReaderThemeName } from '@velmora/framework/theme';
import { observer } from 'mobx-react-lite';
import { useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';

import type { ResourceCard, UserRole } from '../model/resourceCard.ts';
import { constructFlatResource, getAvailableContentData, isStudentRoleTab } from '../model/resourceRules.ts';
import type { ResourcesStore } from '../model/ResourcesStore.ts';
import { Text } from '../texts/index.ts';
import { BulkActionBar } from './BulkActionBar.tsx';
import { ENTRY_STYLES } from './entryStyles.ts';
import { PanelFactsProvider } from './panelContext.ts';
import { createPanelHandlers, type PanelCallbacks } from './panelHandlers.ts';
import { ResourceDataContainer } from './ResourceDataContainer.tsx';
import { ResourceHints } from './ResourceHints.tsx';
import { ResourceLoader } from './ResourceLoader.tsx';
import { ResourceMenuBar } from './ResourceMenuBar.tsx';
import { ResourceMessageBox } from './ResourceMessageBox.tsx';
import { ResourceSearch } from './ResourceSearch.tsx';
import { ResourceTypeFilter } from './ResourceTypeFilter.tsx';
import { UserRoleTabs } from './UserRoleTabs.tsx';

export interface ResourcesPanelProps extends PanelCallbacks {
  bookId: string;
  /** The panel asks the service itself when there is none. */
  resourceData?: readonly ResourceCard[] | undefined;
  resources: ResourcesStore;
  /** The batch as its host sees it: what the panel handed over, with the states as they are now. */
  selectedResources?: readonly ResourceCard[];
  showDownload: boolean;
  userRole: UserRole;
  theme: ReaderThemeName;
  currentPageId: readonly string[];
  isCardView: boolean;
}

/** Lists what comes with a book beside its pages. What is downloaded or removed is its host's work. */
export const ResourcesPanel = observer(function ResourcesPanel(props: ResourcesPanelProps) {
  const { resources, selectedResources = [], showDownload, userRole, currentPageId, isCardView } = props;
  const [isFilterDropDownOpen, setFilterDropDownOpen] = useState(false);
  const keys = useListKeys();
  const host = useRef(props);
  const [handlers] = useState(() => createPanelHandlers(resources, () => host.current));
  useLayoutEffect(() => {
    host.current = props;
  });
  const begin = useEffectEvent(() => initialize(props));
  useLayoutEffect(() => begin(), []);
  const availableTypes = useMemo(
    () => getAvailableContentData(resources.resourceFlatData),
    [resources.resourceFlatData],
  );

  const { theme } = props;
  const facts = useMemo(
    () => ({ resources, handlers, theme, showDownload, currentPageId, isFilterDropDownOpen }),
    [resources, handlers, theme, showDownload, currentPageId, isFilterDropDownOpen],
  );

  if (resources.hasFailed) return <FetchFailure onRetry={() => initialize(props)} />;
  if (!resources.isFetched) return <ResourceLoader />;
  const level = resources.resourceLevelTab === 'page' ? 1 : 0;
  return (
    <PanelFactsProvider value={facts}>
      <Box
        sx={{
          position: 'sticky',
          top: 0,
          zIndex: 2,
          bgcolor: 'background.paper',
          borderBottom: '1px solid',
          borderColor: 'divider',
        }}
      >
        {userRole === 'teacher' && (
          <div className="resource-header-container">
            <UserRoleTabs
              bulkDownloadStatus={resources.bulkDownloadStatus}
              value={resources.userRoleTab === 'teacher' ? 1 : 0}
              showTeacherTab={resources.showTeacherTab}
              showStudentTab={resources.showStudentTab}
              handleUserRoleTabChange={handlers.handleUserRoleTabChange}
            />
          </div>
        )}
        <div className="resource-menu-container">
          <ResourceMenuBar />
        </div>
        {resources.filterOn && (
          <div className="resource-filter-container">
            <ResourceTypeFilter
              availableTypes={availableTypes}
              handleFilterDropDownOpen={setFilterDropDownOpen}
            />
          </div>
        )}
        {resources.isSearchOn && (
          <div className="resource-search-container">
            <ResourceSearch />
          </div>
        )}
        {showDownload && <BulkActionBar batch={selectedResources.filter(({ current }) => current)} />}
      </Box>
      <Box
        className="resource-data-container"
        role="tabpanel"
        id={`book-page-tabpanel-${level}`}
        aria-labelledby={`book-page-tab-${level}`}
        ref={keys.list}
        onKeyDown={keys.onKeyDown}
        sx={ENTRY_STYLES}
      >
        <ResourceHints>
          <ResourceDataContainer isCardView={isCardView} />
        </ResourceHints>
      </Box>
    </PanelFactsProvider>
  );
});

/** Runs once for each panel; the data is read once, later changes come through the store. */
function initialize({
  resources,
  resourceData,
  bookId,
  userRole,
  showDownload,
  selectedResources,
}: ResourcesPanelProps): void {
  const isOpenedAgain = resources.isFetched;
  const settle = (list: readonly ResourceCard[]) => {
    const hasRole = (role: UserRole) => list.some(({ limitByRoles }) => limitByRoles.includes(role));
    const tabs = [hasRole('teacher'), hasRole('student')] as const;
    resources.setShowTeacherTab(tabs[0]);
    resources.setShowStudentTab(tabs[1]);
    // What the user had chosen stays.
    if (!isOpenedAgain && isStudentRoleTab(...tabs, userRole)) resources.setUserRoleTab('student');
  };
  if (resourceData) {
    settle(constructFlatResource(resourceData));
    resources.setStructuredResourcesData(resourceData, showDownload, selectedResources);
  } else if (!isOpenedAgain) {
    void resources
      .fetch(bookId, userRole)
      .then(() => resources.isFetched && settle(resources.resourceFlatData));
  }
}

function FetchFailure({ onRetry }: { onRetry: () => void }) {
  return (
    <ResourceMessageBox>
      <Typography role="alert">
        <Text id="listFailed" />
      </Typography>
      <Button variant="outlined" onClick={onRetry}>
        <Text id="tryAgain" />
      </Button>
    </ResourceMessageBox>
  );
}

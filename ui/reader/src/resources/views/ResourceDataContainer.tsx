import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';

import type { ResourceLevel } from '../model/resourceCard.ts';
import {
  checkPageResource,
  getEmptyScreenDescription,
  getResourceData,
  isEmptyData,
  type ResourceData,
} from '../model/resourceRules.ts';
import type { ResourcesStore } from '../model/ResourcesStore.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceDataView } from './ResourceDataView.tsx';
import { ResourceEmptyMessage } from './ResourceEmptyMessage.tsx';
import { handleScrollOnTabChange } from './scrolling.ts';

/** Works out what the choices leave of the resources, and which tabs there are. */
export const ResourceDataContainer = observer(function ResourceDataContainer({
  isCardView,
}: {
  isCardView: boolean;
}) {
  const { resources } = usePanelFacts();
  const { appliedTypes, searchedKeyword, userRoleTab, resourceLevelTab } = resources;
  const isFilterOff = appliedTypes.length === 0 && searchedKeyword === '';
  const data = findData(resources, resourceLevelTab, isCardView);

  // Before the entries bring those of the shown page into view.
  useLayoutEffect(() => handleScrollOnTabChange(), [userRoleTab, resourceLevelTab]);
  const wasMoved = useRef(false);
  const settle = useEffectEvent(() => {
    if (!isFilterOff) resources.setFilteredResourcesData(data);
    const hasPageEntries = checkPageResource(resources.resourceFlatData);
    const hasBookEntries = !isEmptyData(findData(resources, 'book', isCardView));
    resources.setIsCurrentTabEmpty(isFilterOff && isEmptyData(data));
    resources.setIsPageResource(hasPageEntries);
    resources.setIsBookResource(hasBookEntries);
    if (!hasBookEntries) {
      wasMoved.current ||= resourceLevelTab === 'book';
      resources.setResourceLevelTab('page');
    } else if (!hasPageEntries || wasMoved.current) {
      // A word that was mistyped has led away from here.
      wasMoved.current = false;
      resources.setResourceLevelTab('book');
    }
  });
  useEffect(() => settle(), [userRoleTab, resourceLevelTab, appliedTypes, isCardView, searchedKeyword]);

  if (!isEmptyData(data)) return <ResourceDataView data={data} isCardView={isCardView} />;
  if (isFilterOff) return null;
  return (
    <ResourceEmptyMessage
      heading="noResults"
      description={getEmptyScreenDescription(isFilterOff, resourceLevelTab === 'book')}
    />
  );
});

/** The list of the whole book keeps its topics while nothing is looked for. */
function findData(resources: ResourcesStore, level: ResourceLevel, isCardView: boolean): ResourceData {
  const { structuredResourceData, resourceFlatData, appliedTypes, searchedKeyword, userRoleTab } = resources;
  const isTree = level === 'book' && !isCardView && appliedTypes.length === 0 && searchedKeyword === '';
  const source = isTree ? structuredResourceData : resourceFlatData;
  return getResourceData(source, userRoleTab, level, appliedTypes, isCardView, searchedKeyword);
}

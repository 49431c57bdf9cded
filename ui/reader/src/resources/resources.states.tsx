import type { ComponentStates } from '@velmora/framework/components';
import type { ResourceTopic } from '@velmora/pipeline/resources';
import type { ComponentProps } from 'react';

import type { BulkStatus, ResourceState } from './model/resourceCard.ts';
import { constructFlatResource } from './model/resourceRules.ts';
import { ResourcesStore } from './model/ResourcesStore.ts';
import { toResourceTree } from './model/toResourceTree.ts';
import { ResourcesPanel } from './views/ResourcesPanel.tsx';

const ignore = () => undefined;

const entry = (name: string, contentTypeValue: string, pageId = '') => {
  return { name, contentTypeValue, pageId, isDownloadable: !contentTypeValue.endsWith('link') };
};
const TOPICS = [
  {
    name: 'Study material',
    subtopic: [
      entry('Formulas on one page', 'document'),
      entry('Worksheet 2: how far away is the storm, and how fast does it come nearer?', 'document'),
      entry('The tuning note A', 'audio', '12'),
      entry('Film: a standing wave', 'video', '18'),
    ],
  },
  { name: 'Links', subtopic: [entry('A bat, ten times slower', 'weblink'), entry('Speeds', 'internallink')] },
] as ResourceTopic[];

const STATES: ResourceState[] = ['downloaded', 'failed', 'downloading', 'notDownloaded'];

function panel(
  status: BulkStatus = 'BULK_IDLE',
  properties: Partial<ComponentProps<typeof ResourcesPanel>> = {},
) {
  return () => {
    const resources = new ResourcesStore();
    const tree = toResourceTree(TOPICS, 'teacher');
    const batch = constructFlatResource(tree)
      .slice(0, 4)
      .map((card, place) => ({ ...card, current: true, status: STATES[place]! }));
    if (status !== 'BULK_IDLE') resources.setSelectedResources(batch, true);
    resources.setBulkDownloadStatus(status);
    return (
      <div style={{ width: 384, height: 560, overflowY: 'auto' }}>
        <ResourcesPanel
          bookId="7"
          resourceData={tree}
          resources={resources}
          selectedResources={batch}
          showDownload
          userRole="student"
          theme="default"
          currentPageId={['12']}
          isCardView
          onResourceClick={ignore}
          downloadCallback={ignore}
          removeCallback={ignore}
          retryCallback={ignore}
          cancelCallback={ignore}
          retryCancelCallback={ignore}
          {...properties}
        />
      </div>
    );
  };
}

export const componentStates: ComponentStates[] = [
  {
    component: 'ResourcesPanel',
    states: {
      'as cards': panel(),
      'as a list': panel('BULK_IDLE', { isCardView: false }),
      'of a teacher': panel('BULK_IDLE', { userRole: 'teacher' }),
      downloading: panel('BULK_DOWNLOADING'),
      'after a failure': panel('BULK_DOWNLOAD_FAILED', { isCardView: false }),
    },
  },
];

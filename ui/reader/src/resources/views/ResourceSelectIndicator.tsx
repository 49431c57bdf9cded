import CircularProgress from '@mui/material/CircularProgress';
import { Icon } from '@velmora/framework/components';
import { observer } from 'mobx-react-lite';

import type { ResourceCard } from '../model/resourceCard.ts';
import {
  constructFlatData,
  isBulkDownloadInProgress,
  isResourceDownloadable,
} from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';

interface ResourceSelectIndicatorProps {
  entry: ResourceCard;
  isTicked: boolean;
}

/** Ticks an entry or topic for a batch, and tells how far a ticked one is while the batch runs. */
export const ResourceSelectIndicator = observer(function ResourceSelectIndicator({
  entry,
  isTicked,
}: ResourceSelectIndicatorProps) {
  const { resources, showDownload, isFilterDropDownOpen } = usePanelFacts();
  const say = useText();
  const { bulkDownloadStatus: bulk } = resources;
  const { status } = entry;
  if (!showDownload || !constructFlatData([entry]).some(isResourceDownloadable)) return null;
  const isRunning = isBulkDownloadInProgress(bulk);
  const isResting = bulk === 'BULK_IDLE' || bulk === 'BULK_READY';
  if (isTicked && isRunning && (status === 'downloading' || status === 'removing')) {
    return <CircularProgress size={16} aria-label={say(status)} />;
  }
  if (isTicked && !isResting && (status === 'downloaded' || status === 'failed'))
    return <StateMark entry={entry} />;
  return (
    <input
      type="checkbox"
      aria-label={entry.name}
      checked={isTicked}
      disabled={isFilterDropDownOpen || isRunning}
      onChange={() => resources.setSelectedResources(entry)}
    />
  );
});

/** Whether the entry is on this device, or its download failed. */
export function StateMark({ entry: { status } }: { entry: ResourceCard }) {
  const { showDownload } = usePanelFacts();
  const say = useText();
  if (!showDownload || (status !== 'downloaded' && status !== 'failed')) return null;
  const isHere = status === 'downloaded';
  const label = say(isHere ? 'onDevice' : 'failed');
  return (
    <span className="resource-mark" title={label}>
      <Icon name={isHere ? 'Right' : 'Warning'} size="small" color={isHere ? 'inherit' : 'error'} />
      <span className="sr-only">{label}</span>
    </span>
  );
}

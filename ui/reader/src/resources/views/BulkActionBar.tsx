import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Checkbox from '@mui/material/Checkbox';
import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { BulkStatus, ResourceCard, ResourceState } from '../model/resourceCard.ts';
import { SELECT_ALL } from '../model/ResourcesStore.ts';
import { Text, useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';

/** How long the outcome of a batch is told, in milliseconds. */
const OUTCOME_TIME = 5000;

/** Chooses, starts, watches, cancels and retries a batch. */
export const BulkActionBar = observer(function BulkActionBar({ batch }: { batch: readonly ResourceCard[] }) {
  const { resources, handlers } = usePanelFacts();
  const { bulkDownloadStatus: status, selectedResources, selectAll } = resources;
  const say = useText();
  const [isSelectionShown, setSelectionShown] = useState(true);
  const [wasCancelled, setCancelled] = useState(false);
  const previous = useRef<BulkStatus>(undefined);

  const follow = useEffectEvent((before: BulkStatus | undefined) => {
    if (status === 'BULK_IDLE' && (before === 'BULK_DOWNLOADING' || before === 'BULK_DOWNLOAD_FAILED')) {
      setSelectionShown(false);
    }
    if (status === 'BULK_DOWNLOADING') setCancelled(false);
    handlers.handleBulkDownloadStatusChange(status);
  });
  useEffect(() => {
    const before = previous.current;
    previous.current = status;
    if (before !== status) follow(before);
  }, [status]);
  useEffect(() => {
    if (isSelectionShown) return undefined;
    const timer = setTimeout(() => setSelectionShown(true), OUTCOME_TIME);
    return () => clearTimeout(timer);
  }, [isSelectionShown]);

  const count = (state: ResourceState) => batch.filter((entry) => entry.status === state).length;
  const toggleAll = () =>
    resources.setSelectedResources(selectedResources.length > 0 ? [] : SELECT_ALL, true);

  if (status === 'BULK_DOWNLOADING' || status === 'BULK_REMOVING') {
    const isRemoving = status === 'BULK_REMOVING';
    const size = batch.length;
    return (
      <Bar
        text={
          isRemoving
            ? `${say('removing')} ${count('removing')} ${say('of')} ${size}...`
            : `${count('downloading')} ${say('of')} ${size} ${say('downloading')}`
        }
      >
        <Button
          variant="outlined"
          onClick={({ detail }) => {
            // The second press of a double click on the button that was here.
            if (detail > 1) return;
            setSelectionShown(true);
            setCancelled(!isRemoving);
            handlers.handleCancel();
          }}
        >
          <Text id="cancel" />
        </Button>
      </Bar>
    );
  }
  if (status === 'BULK_DOWNLOAD_FAILED') {
    return (
      <Bar text={`${count('failed')} ${say('downloadFaild')}`}>
        <Button color="secondary" onClick={handlers.handleRetryCancel}>
          <Text id="cancel" />
        </Button>
        <Button
          variant="contained"
          onClick={() => {
            setSelectionShown(true);
            handlers.handleRetry();
          }}
        >
          <Text id="retry" />
        </Button>
      </Bar>
    );
  }
  if (!isSelectionShown) {
    const outcome = wasCancelled
      ? 'downloadCancelled'
      : count('failed') > 0
        ? 'downloadError'
        : 'downloadSuccess';
    return <Bar text={say(outcome)} />;
  }
  const [first] = selectedResources;
  const isFirstHere = first?.status === 'downloaded';
  return (
    <Bar
      text={`${selectedResources.length} ${say('selected', { count: selectedResources.length })}`}
      start={
        <Checkbox
          checked={selectAll}
          indeterminate={selectedResources.length > 0 && !selectAll}
          onChange={toggleAll}
          slotProps={{ input: { 'aria-label': say('selectAll') } }}
          sx={{ p: 0, width: 24, height: 24, mr: '10px' }}
        />
      }
    >
      {resources.resourceFlatData.some((entry) => entry.status === 'downloaded') && (
        <Button
          size="small"
          color="secondary"
          disabled={!first || !isFirstHere}
          onClick={handlers.handleRemove}
        >
          <Text id="remove" />
        </Button>
      )}
      <Button
        size="small"
        variant="contained"
        disabled={!first || isFirstHere}
        onClick={handlers.handleDownload}
      >
        <Text id="download" />
      </Button>
    </Bar>
  );
});

interface BarProps {
  start?: React.ReactNode;
  text: string;
  children?: React.ReactNode;
}

function Bar({ start, text, children }: BarProps) {
  return (
    <Box sx={{ display: 'flex', alignItems: 'center', minHeight: 52, px: '18px', gap: 0.5 }}>
      {start}
      <Box
        component="output"
        sx={{ flex: 1, typography: 'subtitle2', lineHeight: 1.25, textWrap: 'balance' }}
      >
        {text}
      </Box>
      {children}
    </Box>
  );
}

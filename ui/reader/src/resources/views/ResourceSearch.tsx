import Chip from '@mui/material/Chip';
import InputAdornment from '@mui/material/InputAdornment';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';
import { Icon } from '@velmora/framework/components';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';

import { labelText } from '../model/contentTypes.table.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { groupResourcesBasedOnContentType, isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceScrollArea } from './ResourceScrollArea.tsx';

/** The keyword, and how many entries of each type it finds. */
export const ResourceSearch = observer(function ResourceSearch() {
  const { resources, handlers } = usePanelFacts();
  const { searchedKeyword, filteredResourceData, isCurrentTabEmpty, bulkDownloadStatus } = resources;
  const say = useText();
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.focus(), []);
  const found = searchedKeyword
    ? groupResourcesBasedOnContentType(Object.values(filteredResourceData) as ResourceCard[])
    : {};
  const tags = Object.entries(found);
  return (
    <Stack sx={{ px: 2.5, pb: 1 }}>
      <TextField
        id="resource-keyword-search"
        fullWidth
        inputRef={field}
        placeholder={say('searchForAResource')}
        value={searchedKeyword}
        disabled={isCurrentTabEmpty || isBulkDownloadInProgress(bulkDownloadStatus)}
        onChange={({ target }) => handlers.handleKeywordChange(target.value)}
        slotProps={{
          htmlInput: { 'aria-label': say('searchForAResource'), dir: 'auto', spellCheck: false },
          input: {
            sx: { height: 42 },
            startAdornment: (
              <InputAdornment position="start" sx={{ color: 'primary.main' }}>
                <Icon name="Search" size="small" />
              </InputAdornment>
            ),
          },
        }}
      />
      {tags.length > 0 && (
        <ResourceScrollArea>
          <Stack direction="row" spacing={1} component="output" sx={{ alignItems: 'center', height: 50 }}>
            {tags.map(([label, entries]) => (
              <Chip key={label} size="small" label={`${say(labelText(label))} (${entries.length})`} />
            ))}
          </Stack>
        </ResourceScrollArea>
      )}
    </Stack>
  );
});

import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { useListKeys } from '@velmora/framework/keys';
import { observer } from 'mobx-react-lite';
import { useIntl } from 'react-intl';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { recentPlaces } from '../book/recentPlaces.ts';
import { PlaceEntry } from '../parts/PlaceEntry.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { Text } from '../texts/index.ts';

/** Where the user was before going elsewhere in the book. */
export const HistoryList = observer(function HistoryList() {
  const intl = useIntl();
  const { goTo } = useBookSession();
  const panels = usePanels();
  const keys = useListKeys();
  const { places } = recentPlaces;
  if (places.length === 0) {
    return (
      <Typography color="textSecondary" sx={{ p: 2.5 }}>
        <Text id="noHistory" />
      </Typography>
    );
  }
  return (
    <>
      <Box sx={{ display: 'flex', justifyContent: 'flex-end', px: 1, pt: 1 }}>
        <Button
          size="small"
          color="secondary"
          onClick={() => {
            reportAction('clearallrecentlocations');
            recentPlaces.clear();
          }}
        >
          <Text id="clearHistory" />
        </Button>
      </Box>
      <Box ref={keys.list} onKeyDown={keys.onKeyDown} sx={{ py: 1 }}>
        {places.map(({ pageId, place, title, time }) => (
          <PlaceEntry
            key={pageId}
            end={intl.formatDate(time, isToday(time) ? { timeStyle: 'short' } : { dateStyle: 'medium' })}
            onChoose={() => {
              panels.giveWay();
              reportAction('navigateRecentBookmark');
              goTo(pageId, { place });
            }}
          >
            {title}
          </PlaceEntry>
        ))}
      </Box>
    </>
  );
});

function isToday(time: number): boolean {
  return new Date(time).toDateString() === new Date().toDateString();
}

import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import CircularProgress from '@mui/material/CircularProgress';
import Typography from '@mui/material/Typography';
import { useOnline } from '@velmora/framework/page';
import { CloudOff } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { openPractice } from './BookPractice.ts';
import { SectionPractice } from './SectionPractice.tsx';
import { useText } from './texts/index.ts';

/** Questions about the section at hand, beside it. */
export const PracticePanel = observer(function PracticePanel() {
  const practice = openPractice(useBookSession().book.details.bookId);
  const say = useText();
  useEffect(() => {
    void practice.load();
    const listeners = new AbortController();
    window.addEventListener('online', () => practice.hasFailed && void practice.load(), listeners);
    return () => listeners.abort();
  }, [practice]);

  const { facts, hasFailed } = practice;
  if (facts) return <SectionPractice practice={practice} facts={facts} />;
  if (hasFailed) return <Unreachable onRetry={() => void practice.load()} />;
  return (
    <Box sx={{ display: 'grid', placeItems: 'center', p: 6 }}>
      <CircularProgress aria-label={say('loading')} />
    </Box>
  );
});

export function Unreachable({ onRetry }: { onRetry: () => void }) {
  const say = useText();
  const isOnline = useOnline();
  return (
    <Box
      component="output"
      sx={{ display: 'grid', justifyItems: 'center', gap: 1.5, p: 4, textAlign: 'center' }}
    >
      <Box component={CloudOff} size={32} aria-hidden sx={{ color: 'text.secondary' }} />
      <Typography variant="subtitle1" component="h3">
        {say(isOnline ? 'unreachable' : 'offline')}
      </Typography>
      <Typography color="textSecondary">{say(isOnline ? 'unreachableHint' : 'offlineHint')}</Typography>
      <Button variant="contained" onClick={onRetry}>
        {say('tryAgain')}
      </Button>
    </Box>
  );
}

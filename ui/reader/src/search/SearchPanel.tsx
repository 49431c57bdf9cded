import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import InputAdornment from '@mui/material/InputAdornment';
import TextField from '@mui/material/TextField';
import Typography from '@mui/material/Typography';
import { useListKeys } from '@velmora/framework/keys';
import { ChevronDown, ChevronUp, Search, X } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { type KeyboardEvent, useEffect, useRef } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { ChapterList } from '../parts/ChapterList.tsx';
import { PlaceEntry } from '../parts/PlaceEntry.tsx';
import { ToolButton } from '../parts/ToolButton.tsx';
import { Text, useText } from '../texts/index.ts';
import { bookSearch, MOST_HITS, type SearchHit } from './bookSearch.ts';
import { useHits } from './useHits.ts';

/** Finds words in the whole book. */
export const SearchPanel = observer(function SearchPanel() {
  const say = useText();
  const { book } = useBookSession();
  const { go, step } = useHits();
  const field = useRef<HTMLInputElement>(null);
  const keys = useListKeys(() => field.current?.focus());
  const { words, hits, chosen, isRunning } = bookSearch;

  useEffect(() => {
    bookSearch.open(book);
    field.current?.select();
  }, [book]);

  const steer = (event: KeyboardEvent) => {
    if (event.key === 'ArrowDown') keys.enter();
    else if (event.key === 'Enter') void step(!event.shiftKey);
    else return;
    event.preventDefault();
  };
  return (
    <>
      <Box sx={{ position: 'sticky', top: 0, zIndex: 2, px: 2.5, pt: 2, pb: 1, bgcolor: 'background.paper' }}>
        <TextField
          fullWidth
          size="small"
          placeholder={say('searchBook')}
          value={words}
          onChange={({ target }) => void bookSearch.look(target.value)}
          onKeyDown={steer}
          inputRef={field}
          slotProps={{
            htmlInput: { 'aria-label': say('searchBook'), dir: 'auto', spellCheck: false },
            input: {
              startAdornment: (
                <InputAdornment position="start">
                  <Search size="1.1rem" aria-hidden />
                </InputAdornment>
              ),
              endAdornment: words && (
                <IconButton
                  size="small"
                  aria-label={say('clear')}
                  onClick={() => {
                    bookSearch.clear();
                    field.current?.focus();
                  }}
                >
                  <X size="1rem" />
                </IconButton>
              ),
            },
          }}
        />
        <Box sx={{ display: 'flex', alignItems: 'center', minHeight: '2.5rem' }}>
          <Typography
            component="output"
            aria-busy={isRunning}
            variant="body2"
            color="textSecondary"
            sx={{ flex: 1, py: 1 }}
          >
            {words.trim() && <Summary />}
          </Typography>
          {hits.length > 0 && (
            <>
              <ToolButton
                size="small"
                label={say('previousHit')}
                Icon={ChevronUp}
                onClick={() => void step(false)}
              />
              <ToolButton
                size="small"
                label={say('nextHit')}
                Icon={ChevronDown}
                onClick={() => void step(true)}
              />
            </>
          )}
        </Box>
      </Box>
      <Box ref={keys.list} onKeyDown={keys.onKeyDown}>
        <ChapterList key={words} items={hits} pageIndexOf={pageIndexOf} keyOf={keyOf}>
          {(hit) => <Hit hit={hit} isChosen={hit === chosen} onChoose={go} />}
        </ChapterList>
      </Box>
    </>
  );
});

const Summary = observer(function Summary() {
  const { hits, isRunning, chosen } = bookSearch;
  if (hits.length === 0) return <Text id={isRunning ? 'searching' : 'noHits'} />;
  if (chosen) return <Text id="hitOf" values={{ hit: hits.indexOf(chosen) + 1, count: hits.length }} />;
  return <Text id={hits.length === MOST_HITS ? 'manyHits' : 'hits'} values={{ count: hits.length }} />;
});

interface HitProps {
  hit: SearchHit;
  isChosen: boolean;
  onChoose: (hit: SearchHit) => void;
}

function Hit({ hit, isChosen, onChoose }: HitProps) {
  return (
    <PlaceEntry isCurrent={isChosen} onChoose={() => onChoose(hit)} end={hit.page.pagenumber}>
      {hit.before}
      <Box component="mark" sx={{ bgcolor: '#ffe28a', color: '#1c1c1c', borderRadius: '2px' }}>
        {hit.words}
      </Box>
      {hit.after}
    </PlaceEntry>
  );
}

const pageIndexOf = ({ page }: SearchHit) => page.index;
const keyOf = ({ page, order }: SearchHit) => `${page.id} ${order}`;

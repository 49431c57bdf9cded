import Button from '@mui/material/Button';
import Skeleton from '@mui/material/Skeleton';
import Stack from '@mui/material/Stack';
import { Notice } from '@velmora/framework/components';
import { env } from '@velmora/framework/environment';
import { useOnline } from '@velmora/framework/page';
import { studyComponents } from '@velmora/study/components';
import { getChannelRecommendations } from '@velmora/study/recommendations';
import { Clapperboard, WifiOff } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { lazy, useCallback, useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { findChapter, listChapters } from '../book/chapters.ts';
import { PAGES_ID } from '../page/focusPage.ts';
import { usePanels } from '../parts/usePanels.ts';
import { useText } from '../texts/index.ts';

const StudyAssetCards = lazy(async () => ({ default: await studyComponents.StudyAssetCards() }));

const MOST = 6;

interface ChapterFilmsProps {
  productId: string;
  channelId: string;
}

/** What helps with the chapter at hand. */
export const ChapterFilms = observer(function ChapterFilms({ productId, channelId }: ChapterFilmsProps) {
  const say = useText();
  const { contents, section, view } = useBookSession();
  const panels = usePanels();
  const isShown = panels.open === 'films';
  const isOnline = useOnline();
  const store = getChannelRecommendations();
  const chapterName = findChapter(listChapters(contents), view.pages[0].index)?.label ?? '';
  const subChapterName = section?.label ?? '';
  const ask = useCallback(
    () => void store.fetch({ productId, channelId, chapterName, subChapterName, maxAssets: MOST }),
    [store, productId, channelId, chapterName, subChapterName],
  );
  useEffect(() => {
    if (isShown && isOnline) ask();
  }, [isShown, isOnline, ask]);

  const assets = store.getAssets(productId);
  if (!assets?.length && !isOnline) {
    return <Notice icon={WifiOff} title={say('studyFilmsOffline')} text={say('studyFilmsOfflineHint')} />;
  }
  if (!assets) {
    return (
      <Stack spacing={2} sx={{ p: 2 }}>
        <Skeleton variant="rounded" height={260} />
        <Skeleton variant="rounded" height={260} />
      </Stack>
    );
  }
  const isMissing = store.missing.get(productId) ?? false;
  return (
    <>
      {isMissing && (
        <Notice
          icon={Clapperboard}
          title={say('studyFilmsMissing')}
          actions={
            <Button variant="outlined" onClick={ask}>
              {say('tryAgain')}
            </Button>
          }
        />
      )}
      {!isMissing && assets.length === 0 && (
        <Notice icon={Clapperboard} title={say('noStudyFilms')} text={say('noStudyFilmsHint')} />
      )}
      <Stack sx={{ p: 2 }}>
        <StudyAssetCards
          env={env.ENVIRONMENT}
          channelId={channelId}
          assets={assets}
          source="eReader"
          onFilmStart={(film) => store.begin(productId, film)}
          findWindowArea={() => document.getElementById(PAGES_ID)}
          onFilmLeave={panels.giveWay}
        />
      </Stack>
    </>
  );
});

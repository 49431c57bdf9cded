import { withoutSecrets } from '@velmora/framework/logging';
import { useEffect, useEffectEvent, useState } from 'react';

import type { StudyAsset } from '../../assets/studyAsset.ts';
import { readFromSec } from '../../provider/progressStore.ts';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { getVelmoraVideoXML } from '../../services/userAssets.ts';
import { AssetTypes, mapVideoData, type StudyFilm } from '../mapVideoData.ts';

type FilmToPlay = StudyFilm & { currentTime: number };

/** The film with its sections and the second at which it begins; nothing until all is there. */
export function useStudyFilm(asset: StudyAsset, firstSec = 0): FilmToPlay | undefined {
  const { env, channelId } = useVantrelsContext();
  const [film, setFilm] = useState<FilmToPlay>();
  const { id, type, params } = asset;

  const prepare = useEffectEvent(async (): Promise<FilmToPlay> => {
    const data = mapVideoData(asset, env, channelId);
    const chapteringMarkup = type === AssetTypes.VELMORA_VIDEOS ? await fetchSections(id) : undefined;
    // Read now: the player that the film comes from has kept its place as it went.
    return { ...data, chapteringMarkup, currentTime: readFromSec(id) || firstSec };
  });
  // A record that says something new of the same film, such as its votes, doesn't start it anew.
  useEffect(() => {
    let isCurrent = true;
    prepare().then(
      (ready) => isCurrent && setFilm(ready),
      (error: unknown) => {
        console.error('The film can’t be played:', withoutSecrets(error));
        // Whoever draws the film fails with it, and says so in its place.
        if (isCurrent) {
          setFilm(() => {
            throw error;
          });
        }
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [id, type, params?.title, params?.url, params?.thumbUrl, env, channelId]);
  return film;
}

/** A film plays without them, too. */
async function fetchSections(id: string): Promise<string | undefined> {
  try {
    return await getVelmoraVideoXML(id);
  } catch (error) {
    console.error('The film plays without its sections:', withoutSecrets(error));
    return undefined;
  }
}

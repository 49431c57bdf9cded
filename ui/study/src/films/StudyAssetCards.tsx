import { ErrorBoundary } from '@velmora/framework/page';
import { type MouseEvent, useState } from 'react';

import type { StudyAsset } from '../assets/studyAsset.ts';
import { useSignedInUser } from '../provider/useSignedInUser.ts';
import { VantrelsProvider } from '../provider/VantrelsProvider.tsx';
import { VantrelsVideoCard } from './card/VantrelsVideoCard.tsx';
import type { VideoClasses, VideoConfig } from './player/VantrelsVideo.tsx';
import { VantrelsPracticeCard } from './practice/VantrelsPracticeCard.tsx';
import { useText } from './texts/index.ts';
import { useFilmWindows } from './useFilmWindows.ts';

import css from './StudyAssetCards.module.css';

export interface StudyAssetCardsProps {
  env: string;
  channelId: string;
  /** Films and questions, in the order in which they help. */
  assets: readonly StudyAsset[];
  /** Told to the study-video site as the place from which its visitor comes. */
  source?: string;
  /** A link to an asset's page was pressed; a host that opens the page itself prevents the event. */
  onOpenPage?: (asset: StudyAsset, event: MouseEvent) => void;
  onFilmStart?: (film: StudyAsset) => void;
  /** Over which films play that leave their card; the whole page by default. */
  findWindowArea?: () => HTMLElement | null;
  /** A film has left its card: its viewer goes on with something else. */
  onFilmLeave?: () => void;
  /** There is little room: cards say no more than they must. */
  isCompact?: boolean;
}

const QUESTIONS = ['multiple-choice', 'simple-questions'];

const CARD = { inlineVideoPlayer: true, hideViews: true, popoutVideoMaxWidth: 560 };
const PLAYER: VideoConfig = { hideMetadata: false, hideInfo: true };
const PLAYER_LOOK: VideoClasses = {
  metadataWrapper: { paddingInline: 14 },
  playerWrapper: { borderRadius: 0 },
};

/** Films to watch and questions to answer, one below the other. */
export function StudyAssetCards(props: StudyAssetCardsProps) {
  const {
    env,
    channelId,
    assets,
    source,
    onOpenPage,
    onFilmStart,
    findWindowArea,
    isCompact = false,
  } = props;
  const say = useText();
  const user = useSignedInUser();
  const { shown, noteWindow } = useFilmWindows(assets);
  const [ranks, setRanks] = useState<Readonly<Record<string, number>>>({});
  const withRank = (asset: StudyAsset): StudyAsset => {
    const rank = ranks[asset.id];
    if (rank === undefined) return asset;
    const { params } = asset;
    return { ...asset, params: { ...params, metadata: { ...params?.metadata, rank } } };
  };
  return (
    <VantrelsProvider env={env} channelId={channelId} user={user}>
      <ul aria-label={say('Films-and-practice')} className={css.list} data-compact={isCompact}>
        {shown.map((asset) => {
          const open = (address: string, event: MouseEvent) => {
            if (address) onOpenPage?.(asset, event);
          };
          return (
            // A record that nobody could foresee takes its own card alone.
            <ErrorBoundary key={asset.id} fallback={null}>
              <li>
                {QUESTIONS.includes(asset.type) ? (
                  <VantrelsPracticeCard
                    asset={asset}
                    source={source}
                    config={{ playMode: true, buttonText: say('See-answer') }}
                    headingLevel={3}
                    onSeeAnswerClick={(_given, address, event) => open(address, event)}
                    onSeeInVantrelsLinkClick={open}
                  />
                ) : (
                  <VantrelsVideoCard
                    asset={withRank(asset)}
                    source={source}
                    config={{
                      ...CARD,
                      hideCardHead: isCompact,
                      hideTutor: isCompact,
                      popoutVideoContainer: findWindowArea?.(),
                    }}
                    videoConfig={PLAYER}
                    videoClasses={PLAYER_LOOK}
                    onSeeInVantrelsLinkClick={open}
                    onPopoutStateChange={(isOut) => {
                      noteWindow(asset, isOut);
                      if (isOut) props.onFilmLeave?.();
                    }}
                    videoCallbacks={{
                      onPlayStart: () => onFilmStart?.(asset),
                      onRankChange: ({ rank }) => {
                        if (rank !== undefined) setRanks((all) => ({ ...all, [asset.id]: rank }));
                      },
                    }}
                  />
                )}
              </li>
            </ErrorBoundary>
          );
        })}
      </ul>
    </VantrelsProvider>
  );
}

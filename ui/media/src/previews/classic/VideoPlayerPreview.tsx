import type { CardPlayer } from '../card/cardPlayer.ts';
import type { FilmCardProps } from '../card/cardProps.ts';
import { FilmCard } from '../card/FilmCard.tsx';
import { VideoPlayerDataAdapter } from './VideoPlayerDataAdapter.tsx';

const CLASSIC: CardPlayer = {
  Player: VideoPlayerDataAdapter,
  hasEssentialMiniPlayer: true,
  enableNativeFullScreen: false,
  tellsOfLeaving: false,
  isNothingWithoutFilm: true,
};

/** The card of the classic player, for hosts that bring its texts. Its mini player is its own. */
export function VideoPlayerPreview(props: FilmCardProps) {
  return <FilmCard {...props} decoupleMiniPlayer={false} player={CLASSIC} />;
}

import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';

import { withMediaTexts } from '../core/MediaTexts.tsx';
import { createView } from '../video/core/createView.ts';
import type { LoadEngine } from '../video/core/film.ts';
import { useFilm } from '../video/core/useFilm.ts';
import { useNativeTracks } from '../video/core/useNativeTracks.ts';
import type { VideoPlayerProps } from '../video/core/videoPlayerProps.ts';
import { createClassicPlayback } from './classicPlayback.ts';
import { type ClassicPlayerProps, readClassicProps } from './classicPlayerProps.ts';
import { ClassicView } from './ClassicView.tsx';

interface HostProps extends Pick<ClassicPlayerProps, 'getRef' | 'isInsideIframe'> {
  /** Drawn inside the player, such as the tabs of a gallery. */
  children?: ReactNode;
}

const playByElement: LoadEngine = async () => (element) => element.video;

/** With more players than these, pictures for the seek bar wait until their film is played. */
const PLAYERS_AT_ONCE = 3;
let players = 0;

/** The classic player: the browser's own video element plays, without the streaming framework. */
export const VideoPlayer = withMediaTexts(function VideoPlayer({
  children,
  getRef,
  isInsideIframe,
  ...props
}: ClassicPlayerProps & HostProps) {
  const [isLate] = useState(() => (players += 1) > PLAYERS_AT_ONCE);
  useEffect(() => () => void (players -= 1), []);
  const generateProgressBarThumbnailOnPlay = isLate || props.generateProgressBarThumbnailOnPlay;
  const film = readClassicProps({ ...props, generateProgressBarThumbnailOnPlay });
  return (
    <ClassicFilm film={film} getRef={getRef} isInsideIframe={isInsideIframe}>
      {children}
    </ClassicFilm>
  );
});

/** Drawn anew with each change of the film; what the host said stays the same then. */
function ClassicFilm({
  film: props,
  getRef,
  isInsideIframe,
  children,
}: HostProps & { film: VideoPlayerProps }) {
  const parts = useFilm(props, {
    loadEngine: playByElement,
    createHandle: createClassicPlayback,
    getRef,
  });
  const { film } = parts;
  const view = createView(parts);

  const { enableControlsOnPause = false } = props;
  const showControls = useEffectEvent((isShown: boolean) => {
    if (isShown || film.state.isPlaying) film.setState({ showControlPanel: isShown });
  });
  useEffect(() => showControls(enableControlsOnPause), [enableControlsOnPause]);

  const open = useEffectEvent(() => {
    if (props.standAloneMode) film.operations.dispatchEvent('Open Video Player');
  });
  useEffect(() => open(), []);

  useNativeTracks(view);

  return <ClassicView view={{ ...view, childrenElement: children }} isInsideIframe={isInsideIframe} />;
}

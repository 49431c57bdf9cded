import type { ComponentStates } from '@velmora/framework/components';
import type { ReactNode } from 'react';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { CastConnectedOverlay } from './CastConnectedOverlay.tsx';
import { DurationTimestamp } from './DurationTimestamp.tsx';
import { LoadingIndicator } from './LoadingIndicator.tsx';
import { PlayReplayOverlay, type PlayReplayOverlayProps } from './PlayReplayOverlay.tsx';
import { VideoHeader, type VideoHeaderProps } from './VideoHeader.tsx';

const nothing = () => undefined;

/** Where a film would be. */
function Picture({ children }: { children: ReactNode }) {
  return (
    <MediaTexts>
      <div style={{ position: 'relative', maxWidth: 640, height: 280, background: '#0d2f52', color: '#fff' }}>
        {children}
      </div>
    </MediaTexts>
  );
}

const header = (props: VideoHeaderProps) => () => (
  <Picture>
    <VideoHeader title="Four things to hear" showVideoTitle onFullScreen={nothing} {...props} />
  </Picture>
);

const overlay = (props: Partial<PlayReplayOverlayProps>) => () => (
  <Picture>
    <PlayReplayOverlay
      isPlaying={false}
      isCompleted={false}
      title="Four things to hear"
      pauseListener={nothing}
      handleReplay={nothing}
      handlePlayPauseClicked={nothing}
      {...props}
    />
  </Picture>
);

export const componentStates: ComponentStates[] = [
  {
    component: 'VideoHeader',
    states: {
      'in a page': header({ embeddedMode: true }),
      'with all its buttons': header({
        skin: 'skin1',
        embeddedMode: true,
        enableMiniPlayer: true,
        enableChromeCast: true,
        enableAirPlay: true,
      }),
      'of the mini player': header({
        skin: 'skin1',
        miniPlayer: true,
        exitMiniPlayer: nothing,
        onClose: nothing,
      }),
    },
  },
  {
    component: 'PlayReplayOverlay',
    states: {
      'before the first play': overlay({}),
      'with its titles': overlay({ titleOverlay: true, containerTitle: 'Waves and Sound' }),
      'after the end': overlay({ isCompleted: true }),
      'a small player plays': overlay({ isPlaying: true, showOnlyEssential: true }),
      'a film is loading': () => (
        <Picture>
          <LoadingIndicator />
        </Picture>
      ),
    },
  },
  {
    component: 'CastConnectedOverlay',
    states: {
      connected: () => (
        <Picture>
          <CastConnectedOverlay
            castDeviceLabel="Lecture hall"
            castStatus="SESSION_STARTED"
            castPlayStatus
            playOrPauseCastListener={nothing}
          />
          <DurationTimestamp currentDuration={65} totalDuration={4503} />
        </Picture>
      ),
    },
  },
];

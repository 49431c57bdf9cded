import { SearchableTranscriptPanel } from '../../controls/transcript/SearchableTranscriptPanel.tsx';
import { TranscriptPanel } from '../../controls/transcript/TranscriptPanel.tsx';
import type { AudioPlayback } from './audioPlayback.ts';
import type { AudioPlayerProps } from './audioPlayerProps.ts';

interface TranscriptSettings {
  showTranscriptAsRunningText?: boolean;
  enableTranscriptWithOutTimestamp?: boolean;
}

/** The chosen transcript of a player, in the panel that goes with it. */
export function AudioTranscript({ playback }: { playback: AudioPlayback }) {
  const { state, tracks, audio } = playback;
  const props: AudioPlayerProps & TranscriptSettings = playback.props;
  const track = playback.getTranscripts().find(({ title }) => title === state.selectedTranscript);
  const cues = track?.idkey ? tracks.getCues(track.idkey) : null;
  if (!track?.idkey || !cues) return null;

  const panel = {
    currentTranscription: cues,
    media: audio,
    startTime: state.startTime,
    onClose: () => playback.handleTranscript(''),
  };
  if (props.type === 'newAudioPlayer') {
    const { action, displayTitle } = props;
    return (
      <TranscriptPanel
        key={track.idkey}
        {...panel}
        action={action}
        title={state.titleToBeShown}
        displayTitle={displayTitle}
      />
    );
  }
  return (
    <SearchableTranscriptPanel
      key={track.idkey}
      {...panel}
      currentTranscriptionOriginal={tracks.getText(track.idkey)}
      selectedTranscript={track.title}
      enableTranscriptSearchField
      numberOfTranscriptSearchCharaters={3}
      enableTranscriptDownload
      showTranscriptAsRunningText={props.showTranscriptAsRunningText}
      enableTranscriptWithOutTimestamp={props.enableTranscriptWithOutTimestamp}
    />
  );
}

import { playlistCardLook } from './audio/cards/playlistCardLook.ts';
import { compactLook } from './audio/default/compactLook.ts';
import { driskLook, floatingDriskVolume } from './audio/drisk/driskLook.ts';
import { newAudioLook } from './audio/newPlayer/newAudioLook.ts';
import { qoltLook } from './audio/qolt/qoltLook.ts';
import { type PlayButtonLook, standardPlayButton } from './controls/buttons/playButtonLook.ts';
import { PlayPauseButton as Button, type PlayPauseButtonProps } from './controls/buttons/PlayPauseButton.tsx';
import { ProgressBar as Bar, type ProgressBarProps } from './controls/timeline/ProgressBar.tsx';
import { belowTheSlider, type ProgressLook } from './controls/timeline/progressLook.ts';
import { VolumeControl as Control, type VolumeControlProps } from './controls/volume/VolumeControl.tsx';
import { standardVolume, type VolumeLook } from './controls/volume/volumeLook.ts';
import { withMediaTexts } from './core/MediaTexts.tsx';
import { sequencePlayButtons } from './sequences/sequenceLook.ts';

/** Controls as hosts use them outside the players: with texts of their own, and looks by the names of players. */
export const PlayPauseButton = withMediaTexts(function PlayPauseButton({
  playerType,
  showSmallIcons = false,
  ...button
}: Omit<PlayPauseButtonProps, 'look'> & { playerType?: string; showSmallIcons?: boolean }) {
  const look = findRow(playButtons, playerType) ?? standardPlayButton;
  const isSmall = showSmallIcons && !KEEPING_THEIR_SIZE.includes(look);
  return <Button {...button} look={isSmall ? compactLook.playButton : look} />;
});

export const VolumeControl = withMediaTexts(function VolumeControl({
  type = 'default',
  enableVolumebarOnHover = false,
  ...control
}: Omit<VolumeControlProps, 'look'> & { type?: string; enableVolumebarOnHover?: boolean }) {
  const look = findRow(volumes, type) ?? unknownVolume;
  const isFloating = enableVolumebarOnHover && look === driskLook.volume;
  return <Control {...control} look={isFloating ? floatingDriskVolume : look} />;
});

export function ProgressBar({ type, ...bar }: Omit<ProgressBarProps, 'look'> & { type?: string }) {
  return <Bar {...bar} look={findRow(progressBars, type)} />;
}

const playButtons: Record<string, PlayButtonLook> = {
  uca: sequencePlayButtons.default,
  driskuca: sequencePlayButtons.drisk,
  toc: { ...playlistCardLook.playButton, glyph: 24 },
  navigation: playlistCardLook.playButton,
  newaudio: newAudioLook.playButton,
  qoltaudioplayer: qoltLook.playButton,
  driskaudioplayer: driskLook.playButton,
};
const KEEPING_THEIR_SIZE = [playButtons.uca, playButtons.toc, playButtons.navigation];

const volumes: Record<string, VolumeLook> = {
  default: standardVolume,
  navigationaudio: playlistCardLook.volume,
  newaudioplayer: newAudioLook.volume,
  horizontal: compactLook.volume,
  qoltaudioplayer: qoltLook.volume,
  driskaudioplayer: driskLook.volume,
};
const unknownVolume: VolumeLook = { ...standardVolume, barClass: 'narrative-volume-bar-container' };

const progressBars: Record<string, ProgressLook> = {
  contextualaudio: belowTheSlider,
  navigationaudio: playlistCardLook.progress,
  newaudioplayer: newAudioLook.progress,
  qoltaudioplayer: qoltLook.progress,
  driskaudioplayer: driskLook.progress,
};

/** Names are taken in any letter case. */
function findRow<Row>(rows: Record<string, Row>, name = ''): Row | undefined {
  const row = name.toLowerCase();
  return Object.hasOwn(rows, row) ? rows[row] : undefined;
}

import { describeCaptions, findSetting, type SettingId } from '../controls/settings/filmSettings.ts';
import { SettingsMenu } from '../controls/settings/SettingsMenu.tsx';
import { useMediaLabel, useMediaText } from '../core/MediaTexts.tsx';
import type { MediaMessageId } from '../core/messages/mediaMessages.ts';
import { readSettings } from '../video-controls/settings/readSettings.ts';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

const TITLES: readonly (readonly [id: SettingId, title: MediaMessageId])[] = [
  ['audio', 'Audio'],
  ['caption', 'Captions'],
  ['speed', 'Speed'],
  ['resolution', 'Resolutions'],
  ['transcripts', 'Transcript'],
  ['autoreplay', 'AutoReplay'],
];

/** What can be set of a film in the classic player. */
export function ClassicSettingsMenu({ view }: { view: VideoViewProps }) {
  const say = { text: useMediaText(), label: useMediaLabel() };
  const settings = readSettings(view);
  const source: typeof settings = {
    ...settings,
    // There is a button of its own for them.
    ...(view.showPlaybackSpeed && { playbackRates: [] }),
    onClosedCaptions(idkey) {
      view.handleClosedCaption(idkey);
      view.dispatchEvent('Toggle CC', describeCaptions(idkey === 'none' ? undefined : idkey));
    },
    onResolutions(id, rendition) {
      if (id !== view.videoUrl) view.handleResolutions(id, rendition);
    },
  };
  return (
    <SettingsMenu
      panels={TITLES.flatMap(([id, title]) => {
        const setting = findSetting(id, source, say);
        return setting ? [{ id, title: say.text(title), rows: setting.rows }] : [];
      })}
      onVideoSettingsClose={view.handleVideoSettingsClose}
      clickAwaySettings={view.clickAwaySettings}
    />
  );
}

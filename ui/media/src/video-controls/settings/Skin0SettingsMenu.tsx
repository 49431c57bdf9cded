import { describeCaptions, findSetting, type SettingId } from '../../controls/settings/filmSettings.ts';
import { MenuRow, SwitchRow } from '../../controls/settings/MenuRow.tsx';
import { SettingsMenu } from '../../controls/settings/SettingsMenu.tsx';
import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';
import { readSettings } from './readSettings.ts';

const TITLES: readonly (readonly [id: SettingId, title: MediaMessageId])[] = [
  ['audio', 'audioDescription'],
  ['caption', 'Captions'],
  ['speed', 'Speed'],
  ['resolution', 'Resolutions'],
  ['transcripts', 'Transcript'],
  ['autoreplay', 'AutoReplay'],
  ['multiLangOptions', 'DisplayLanguage'],
  ['audioLanguages', 'audioLanguage'],
];

export function Skin0SettingsMenu({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const label = useMediaLabel();
  const source = {
    ...readSettings(view),
    // There is a button of its own for them.
    ...(view.showPlaybackSpeed && { playbackRates: [] }),
    onClosedCaptions(idkey: string, track?: { title: string }) {
      view.handleClosedCaption(idkey);
      view.dispatchEvent('Toggle CC', describeCaptions(track?.title));
    },
  };
  const panels = TITLES.flatMap(([id, title]) => {
    const setting = findSetting(id, source, { text, label });
    const children = id === 'caption' && <CaptionExtras view={view} />;
    return setting ? [{ id, title: text(title), rows: setting.rows, children }] : [];
  });
  return (
    <SettingsMenu
      panels={panels}
      onVideoSettingsClose={view.handleVideoSettingsClose}
      clickAwaySettings={view.clickAwaySettings}
    />
  );
}

/** Where captions stand, and how they look. */
function CaptionExtras({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const hasPlaces = view.enableClosedCaptionBelowVideoFeature && view.closedCaptionOverlayApplicable;
  return (
    <>
      {hasPlaces && (
        <SwitchRow
          label={text('CCOnTheVideo')}
          isOn={view.closedCaptionOverlay}
          isDisabled={!view.ccStatus}
          onSwitch={view.onClosedCaptionOverlayToggle}
        />
      )}
      {view.enableCCStyleSettingsFeature && (
        <MenuRow
          label={text('stylesettings')}
          isWay={false}
          onPress={() => {
            view.handleVideoSettingsClose();
            view.onCaptionSettingMenuOpen();
          }}
        />
      )}
    </>
  );
}

import type { Setting } from '../../controls/settings/filmSettings.ts';
import { MenuRow, SwitchRow } from '../../controls/settings/MenuRow.tsx';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';
import { type CaptionStyleSelections, createCaptionStyle } from './captionStyles.ts';
import type { MenuPages } from './menuPage.ts';

const GROUPS = MediaConstants.CC_SETTINGS_OPTIONS_SKIN1;
const DEFAULTS: Record<string, string> = MediaConstants.DEFAULT_CC_STYLES;

/** The pages behind "Captions": the language, and how captions look. */
export function useCaptionPages(
  view: VideoViewProps,
  languages: Setting,
  show: (page: string) => void,
): MenuPages {
  const text = useMediaText();
  const label = useMediaLabel();
  const { ccStylesSelected: selections, closedCaptionOverlay, ccStatus } = view;

  const change = (next: CaptionStyleSelections) => {
    view.onSelectedCCStyleUpdate(next);
    view.handleClosedCaptionStyleOjectUpdate(createCaptionStyle(next));
  };
  const findCurrent = (group: string) => selections[group] ?? DEFAULTS[group]!;

  return {
    subtitleandcc: {
      title: text('captions'),
      back: 'settings',
      children: (
        <>
          <MenuRow label={text('language')} value={languages.value} onPress={() => show('language')} />
          {view.enableCCStyleSettingsFeature && (
            <MenuRow label={text('stylesettings')} onPress={() => show('ccStyle')} />
          )}
        </>
      ),
    },
    language: { title: text('captionsLanguage'), back: 'subtitleandcc', rows: languages.rows },
    ccStyle: {
      title: text('stylesettings'),
      back: 'subtitleandcc',
      children: (
        <>
          {GROUPS.map(({ value: group, label: name }) => (
            <MenuRow
              key={group}
              label={label(name)}
              value={label(findCurrent(group))}
              onPress={() => show(group)}
            />
          ))}
          <SwitchRow
            label={text('CCOnTheVideoSkin1')}
            isOn={closedCaptionOverlay}
            isDisabled={!ccStatus || !view.closedCaptionOverlayApplicable}
            onSwitch={view.onClosedCaptionOverlayToggle}
          />
          <MenuRow label={text('Reset')} isWay={false} onPress={() => change({})} />
        </>
      ),
    },
    ...Object.fromEntries(
      GROUPS.map(({ value: group, label: name, options }) => [
        group,
        {
          title: label(name),
          back: 'ccStyle',
          rows: options.map((option) => ({
            label: label(option.label),
            isCurrent: option.label === findCurrent(group),
            choose: () => change({ ...selections, [group]: option.label }),
          })),
        },
      ]),
    ),
  };
}

import { useEffect, useRef } from 'react';

import { pressable } from '../../controls/press.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { PlaybackRateOptions } from '../helpers/playbackRateOptions.ts';

import css from './PlainView.module.css';

const rates = new PlaybackRateOptions();

/** Speed, captions and their style, quality, soundtrack and audio description. */
export function PlainSettings({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const panel = useRef<HTMLDivElement>(null);
  useEffect(() => panel.current?.querySelector('select')?.focus(), []);
  const isDescribed = view.isAudioDescSelected();
  const tracks = isDescribed ? view.closedCaptionsForAD : view.closedCaptionsForNormal;
  const { resolutionList, audioLanguages, audioDescriptions = [] } = view;

  return (
    // Its fields have keys of their own; a press beside them is none on the film.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <div
      ref={panel}
      className={css.settings}
      {...pressable(() => undefined)}
      onKeyDown={(event) => {
        if (event.key !== 'Escape') return;
        event.stopPropagation();
        view.handleVideoSettingsClose();
      }}
    >
      <Choice
        label={text('PlaybackSpeed')}
        value={String(view.currentPlaybackRate)}
        options={rates.setOptions(view).map((rate) => [String(rate), `${rate}x`])}
        onChoose={(rate) => view.updatePlaybackRate(Number(rate))}
      />
      {tracks.length > 0 && (
        <Choice
          label={text('ClosedCaptions')}
          value={isDescribed ? view.showCaptionForAD : view.showCaption}
          options={[['none', text('None')], ...tracks.map(toTrackOption)]}
          onChoose={(key) => view.handleClosedCaption(key)}
        />
      )}
      {resolutionList && (
        <Choice
          label={text('quality')}
          value={view.currentResolutionSelected?.label}
          options={resolutionList.map(({ label }) => [label, label])}
          onChoose={(label) => {
            const rendition = resolutionList.find((one) => one.label === label);
            if (rendition) view.handleResolutions(rendition.src ?? rendition.resolutionInPixel, rendition);
          }}
        />
      )}
      {audioLanguages && (
        <Choice
          label={text('MultiLangOption')}
          value={view.selectedAudioLanguage ?? undefined}
          options={audioLanguages.map(({ language, languageLabel }) => [language, languageLabel])}
          onChoose={view.onAudioLanguageSelect}
        />
      )}
      {audioDescriptions.length > 0 && (
        <Choice
          label={text('audioDescription')}
          value={view.selectedAudioDesc}
          options={audioDescriptions.map(({ label }) => [label, label])}
          onChoose={(label) => {
            const description = audioDescriptions.find((one) => one.label === label);
            if (description) view.handleAudioDescs(description.src, description);
          }}
        />
      )}
      {tracks.length > 0 && (
        <button
          type="button"
          {...pressable(() => {
            view.handleVideoSettingsClose();
            view.onCaptionSettingMenuOpen();
          })}
        >
          {text('stylesettings')}
        </button>
      )}
    </div>
  );
}

const toTrackOption = ({ idkey = '', label, title }: { idkey?: string; label?: string; title: string }) =>
  [idkey, label ?? title] as const;

interface ChoiceProps {
  label: string;
  value?: string;
  options: readonly (readonly [value: string, label: string])[];
  onChoose: (value: string) => void;
}

function Choice({ label, value, options, onChoose }: ChoiceProps) {
  return (
    <label>
      <span>{label}</span>
      <select value={value} onChange={(event) => onChoose(event.target.value)}>
        {options.map(([key, name]) => (
          <option key={key} value={key}>
            {name}
          </option>
        ))}
      </select>
    </label>
  );
}

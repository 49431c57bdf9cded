import { chooseLocale } from '@velmora/framework/texts';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import type { LanguageOption } from '../../controls/settings/filmVersions.ts';
import { useMediaBuild } from '../../core/build.ts';
import { MediaTexts } from '../../core/MediaTexts.tsx';
import type { FilmCardProps } from '../card/cardProps.ts';
import { VideoJsPlayerPreview } from './VideoJsPlayerPreview.tsx';

export interface VideoPreviewProps extends Omit<FilmCardProps, 'multiLangOptions'> {
  /** Languages that its viewer can choose, besides the one that it begins with. */
  multiLangOptions?: Omit<LanguageOption, 'langCodeActual'>[];
}

/** The card of the streaming player as hosts use it: with its texts, in the language that its viewer chooses. */
export function VideoJSPlayerPreviewComponent(props: VideoPreviewProps) {
  return (
    <MediaTexts locale={props.locale}>
      <CardInLanguage {...props} />
    </MediaTexts>
  );
}

function CardInLanguage({ multiLangOptions, locale: _firstLocale, ...props }: VideoPreviewProps) {
  const { texts } = useMediaBuild();
  const { locale: defaultLocale } = useIntl();
  // What the card began with, whatever the host says later.
  const [selectedLangCode, updateLocale] = useState(defaultLocale);
  const options = multiLangOptions
    ?.filter(({ langCode }) => langCode.toLowerCase() !== defaultLocale.toLowerCase())
    .map(({ langCode, label }) => ({
      langCode: chooseLocale(texts.files, langCode),
      label,
      langCodeActual: langCode,
    }));
  return (
    <MediaTexts locale={selectedLangCode}>
      <VideoJsPlayerPreview
        {...props}
        multiLangOptions={options}
        defaultLocale={defaultLocale}
        selectedLangCode={selectedLangCode}
        updateLocale={updateLocale}
      />
    </MediaTexts>
  );
}

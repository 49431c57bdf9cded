import { LANGUAGE_NAMES } from '../../core/constants/languageNames.table.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';

/** The tracks of a list, each with a title and a key of its own; one that nothing names can't be chosen. */
export function nameTracks(tracks: unknown, kind: 'caption' | 'transcript'): CaptionTrack[] | undefined {
  if (!Array.isArray(tracks)) return undefined;
  return (tracks as CaptionTrack[]).flatMap((track, index) => {
    if (!track?.src) return [];
    const label = track.title || nameByLanguage(track);
    return label ? { ...track, title: label, label, idkey: `${kind}-${index}` } : [];
  });
}

function nameByLanguage({ lang = '', label }: CaptionTrack): string | undefined {
  const code = lang.toLowerCase();
  return MediaConstants.LANG_CODE_LABEL[code] ?? (label || LANGUAGE_NAMES.set1[code.split('-')[0]!]);
}

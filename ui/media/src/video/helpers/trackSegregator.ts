import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';

type Tracks = CaptionTrack[];

interface Split {
  transcripts: Tracks;
  captions: Tracks;
}

/** The tracks of a film, and those of its version with audio description. */
export interface SegregatedTracks extends SegregatedTranscripts {
  unparsedClosedCaptionsForNormal: Tracks;
  unparsedClosedCaptionsForAD: Tracks;
}

interface SegregatedTranscripts {
  unparsedTranscriptsForNormal: Tracks;
  unparsedTranscriptsForAD: Tracks;
}

/** Sorts what a host lists into captions and transcripts. */
export class TrackSegregator {
  readonly #isByLabel: boolean;

  constructor({ enableTranscriptSegregation }: { enableTranscriptSegregation?: boolean }) {
    this.#isByLabel = enableTranscriptSegregation === true;
  }

  /** Without captions of their own, films take them from the transcripts. */
  processClosedCaptionTracks(transcripts: Tracks = [], captions: Tracks = []): SegregatedTracks {
    const [normalTexts, describedTexts] = splitByKind(this.processTranscriptInput(transcripts));
    const [normalCaptions, describedCaptions] = splitByKind(this.processTranscriptInput(captions));
    const normal = this.#sort({ transcripts: normalTexts, captions: normalCaptions });
    const described = this.#sort({ transcripts: describedTexts, captions: describedCaptions });
    return {
      unparsedTranscriptsForNormal: normal.transcripts,
      unparsedClosedCaptionsForNormal: normal.captions,
      unparsedTranscriptsForAD: described.transcripts,
      unparsedClosedCaptionsForAD: described.captions,
    };
  }

  processTranscriptTracksOnly(transcripts: Tracks = []): SegregatedTranscripts {
    const [normal, described] = splitByKind(this.processTranscriptInput(transcripts));
    return { unparsedTranscriptsForNormal: normal, unparsedTranscriptsForAD: described };
  }

  /** Tracks with an address, each with a name for menus and a key by its place. The host's stay as they are. */
  processTranscriptInput(tracks: Tracks): Tracks {
    return tracks
      .filter(({ src }) => typeof src === 'string' && src.trim() !== '')
      .map((track, index) => {
        // Records of a service may hold a number or nothing there.
        const title = String(track.title ?? '');
        return { ...track, title, idkey: `transcript-${index}`, label: nameTrack({ ...track, title }) };
      });
  }

  #sort(split: Split): Split {
    return this.#isByLabel ? this.segregatedTranscript(split) : split;
  }

  /** A track called "English Transcript" is one; where that leaves a list empty, both take everything. */
  segregatedTranscript({ transcripts, captions }: Split): Split {
    const others = captions.length > 0 ? captions : transcripts;
    const named = transcripts.filter(isTranscript);
    const rest = others.filter((track) => !isTranscript(track));
    return named.length > 0 && rest.length > 0
      ? { transcripts: named, captions: rest }
      : { transcripts, captions: others };
  }
}

function splitByKind(tracks: Tracks): [normal: Tracks, described: Tracks] {
  const isDescribed = ({ trackKind }: CaptionTrack) => trackKind === 'descriptions';
  return [tracks.filter((track) => !isDescribed(track)), tracks.filter(isDescribed)];
}

function isTranscript({ label }: CaptionTrack): boolean {
  return Boolean(label?.includes(' Transcript'));
}

function nameTrack({ title, label, lang }: CaptionTrack): string {
  return title || !lang ? title : (MediaConstants.LANG_CODE_LABEL[lang.toLowerCase()] ?? label ?? lang);
}

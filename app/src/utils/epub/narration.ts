import type { Attributes } from './epubData.ts';
import { openPublication } from './openPublication.ts';
import { readPublication } from './readPublication.ts';

/** A stretch of a recording and the text that is read there; paths begin at the top of the book. */
interface SpokenText {
  page: string;
  /** The text's id on its page. */
  fragment: string;
  /** A path, or the address of a recording on the web. */
  audio: string;
  /** In seconds of the recording. */
  begin: number;
  end: number;
}

export interface Narration {
  /** What the book calls the text that is being read; empty when it doesn't say. */
  activeClass: string;
  /** In the order of reading. */
  texts: SpokenText[];
  /** Whether the book brings recordings of any use. */
  hasSounds: boolean;
}

const UNITS: Record<string, number> = { h: 3600, min: 60, s: 1, ms: 0.001 };

/** Reads from the media overlays of an unpacked book what is read aloud, and when. */
export async function readNarration(folder: string): Promise<Narration> {
  const { easy, paths } = await readPublication(await openPublication(folder), { isLenient: true });
  const overlays = Object.entries(easy.mediaOverlayJSON)
    .filter(([place]) => Number(place) >= 0)
    .sort(([one], [other]) => Number(one) - Number(other));
  const texts = overlays.flatMap(([, { body }]) =>
    Object.values(body.pars)
      .toSorted((one, other) => one.readingOrder - other.readingOrder)
      .flatMap(({ text, audio }) => toSpokenText(paths.opsRoot, text, audio)),
  );
  const hasSounds = [...easy.itemHashById.values()].some((item) => item['media-type']?.startsWith('audio/'));
  return { activeClass: easy.mediaOverlayActiveClass ?? '', texts, hasSounds };
}

function toSpokenText(root: string, text: Attributes, audio: Attributes | undefined): SpokenText[] {
  if (!text.src || !audio?.src) return [];
  const [page = '', fragment = ''] = text.src.split('#');
  return [
    {
      page: root + page,
      fragment,
      audio: audio.src.includes('://') ? audio.src : root + audio.src,
      begin: readClock(audio.clipBegin) ?? 0,
      end: readClock(audio.clipEnd) ?? Infinity,
    },
  ];
}

/** Seconds of a clock value: "1:02:03.5", "02:03", "12.4s", "3min" or "12.4". */
export function readClock(text = ''): number | undefined {
  const parts = /^(?:(?:(\d+):)?(\d+):)?(\d+(?:\.\d+)?)(h|min|s|ms)?$/.exec(text.trim());
  if (!parts) return undefined;
  const [, hours = 0, minutes = 0, rest, unit = 's'] = parts;
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(rest) * UNITS[unit]!;
}

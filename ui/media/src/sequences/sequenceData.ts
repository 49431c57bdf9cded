import type { Content } from '@velmora/framework/content';

/** A row of pictures that plays like a slow film, as players take it in their property `data`. */
export interface ImageSequenceData {
  id?: string;
  title?: Content;
  credits?: string;
  thumbnail?: { src: string; alt?: string };
  /** Class of the card's picture. */
  cls?: string;
  gallery: readonly SequenceSlide[];
  config?: { animation?: SequenceTiming };
  /** Joins every analytics event of the sequence. */
  additionalGaData?: Record<string, unknown> | false;
}

export interface SequenceSlide {
  src: string;
  alt?: string;
  title?: string;
  caption?: Content;
  /** For those who can't see the picture. */
  longDescription?: Content;
  thumbnail?: { src: string; title?: string };
}

interface SequenceTiming {
  /** In milliseconds, for slides without a time of their own. */
  defaultFrameTime?: number;
  defaultFadeSpeed?: string;
  /** What differs, by the slide's place from 0; a later entry replaces an earlier one. */
  slides?: readonly { index: number; frameTime?: number; fadeSpeed?: string }[];
}

/** How long slides fade into each other, in milliseconds, by the names that records use. */
export const fadeSpeedConfig = { none: 0, fast: 400, medium: 1000, slow: 2000 };

export type FadeSpeed = keyof typeof fadeSpeedConfig;

export interface SlideTime {
  /** In milliseconds: how long the slide stands, and how long it fades into the next one. */
  frame: number;
  fade: number;
  fadeSpeed: FadeSpeed;
}

const FRAME_TIME = 3000;
/** Timers that are given more fire at once. */
const LONGEST = 2 ** 31 - 1;

/** The times of all slides; what a record leaves open or names wrongly takes its usual time. */
export function readTimes({ gallery, config }: ImageSequenceData): SlideTime[] {
  const { defaultFrameTime, defaultFadeSpeed, slides = [] } = config?.animation ?? {};
  const own = new Map(slides.map((slide) => [slide.index, slide]));
  return gallery.map((_slide, index) => {
    const { frameTime = defaultFrameTime, fadeSpeed: name = defaultFadeSpeed } = own.get(index) ?? {};
    const fadeSpeed = isFadeSpeed(name) ? name : 'medium';
    const frame = frameTime && frameTime > 0 ? Math.min(frameTime, LONGEST) : FRAME_TIME;
    return { frame, fade: fadeSpeedConfig[fadeSpeed], fadeSpeed };
  });
}

const isFadeSpeed = (name = ''): name is FadeSpeed => Object.hasOwn(fadeSpeedConfig, name);

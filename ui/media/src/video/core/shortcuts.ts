import type { Film } from './film.ts';

export interface Facts {
  isSkin1: boolean;
  /** Only one build of the library plays by a key of its own. */
  hasPlayKey: boolean;
  maySeek: boolean;
  isMenuOpen: boolean;
  isVolumeBarOpen: boolean;
  hasCaptionToggle: boolean;
  /** The film can go on in a small player, or does. */
  hasMiniPlayer: boolean;
  /** A question waits, and nothing leads past it. */
  mustAnswer: boolean;
}

/** What a key does; a name that isn't here is nothing to the player. */
export type Shortcut =
  | 'rewind'
  | 'forward'
  | 'playOrPause'
  | 'faster'
  | 'slower'
  | 'mute'
  | 'louder'
  | 'quieter'
  | 'captions'
  | 'miniPlayer'
  | 'fullView'
  | 'previousSection'
  | 'nextSection';

const SHIFTED: Record<string, Shortcut> = {
  ArrowRight: 'faster',
  ArrowLeft: 'slower',
  P: 'previousSection',
  N: 'nextSection',
};

const PLAIN: Record<string, [shortcut: Shortcut, when?: (facts: Facts) => boolean]> = {
  ArrowLeft: ['rewind', ({ maySeek, isVolumeBarOpen }) => maySeek && !isVolumeBarOpen],
  J: ['rewind', ({ maySeek }) => maySeek],
  ArrowRight: ['forward', (facts) => facts.maySeek && !facts.isMenuOpen && !facts.isVolumeBarOpen],
  L: ['forward', ({ maySeek, isMenuOpen }) => maySeek && !isMenuOpen],
  K: ['playOrPause', ({ isSkin1, hasPlayKey }) => isSkin1 && hasPlayKey],
  PageUp: ['faster'],
  PageDown: ['slower'],
  M: ['mute'],
  ArrowUp: ['louder', ({ isMenuOpen }) => !isMenuOpen],
  ArrowDown: ['quieter', ({ isMenuOpen }) => !isMenuOpen],
  C: ['captions', ({ hasCaptionToggle, isSkin1 }) => hasCaptionToggle || isSkin1],
  I: ['miniPlayer', ({ isSkin1, hasMiniPlayer }) => isSkin1 && hasMiniPlayer],
  F: ['fullView', ({ isSkin1 }) => isSkin1],
};

const WAYS = new Set<Shortcut>(['rewind', 'forward', 'previousSection', 'nextSection', 'miniPlayer']);

export type PressedKey = Pick<KeyboardEvent, 'key' | 'code' | 'shiftKey' | 'ctrlKey' | 'altKey' | 'metaKey'>;

export function findShortcut(event: PressedKey, facts: Facts): Shortcut | undefined {
  if (event.ctrlKey || event.altKey || event.metaKey) return undefined;
  const key = readKey(event);
  const [shortcut, when] = event.shiftKey ? [SHIFTED[key]] : (PLAIN[key] ?? []);
  if (!shortcut || (facts.mustAnswer && WAYS.has(shortcut))) return undefined;
  return !when || when(facts) ? shortcut : undefined;
}

/** Letters of other alphabets lie on the same keys. */
function readKey({ key, code }: PressedKey): string {
  if (key.length > 1 || !/\p{L}/u.test(key)) return key;
  return /[a-z]/i.test(key) ? key.toUpperCase() : code.replace('Key', '');
}

const TYPED = 'input:not([type="range"]), textarea, select, [contenteditable]';
/** They move by arrows themselves. */
const MOVED =
  '[role="slider"], [type="range"], [role^="menu"], [role="listbox"], [role="option"], [data-stop]';

/** A line of the transcript, whose list is scrolled by these keys. */
const SCROLLED = '[data-cue]';

/** Whether the element under the keys wants this one for itself. */
export function isTaken(target: EventTarget | null, key: string): boolean {
  const element = target as Element | null;
  if (!element?.closest) return false;
  if (element.closest(TYPED)) return true;
  if (/^(ArrowUp|ArrowDown|Page)/.test(key) && element.closest(SCROLLED)) return true;
  return /^(Arrow|Page)/.test(key) && element.closest(MOVED) !== null;
}

export function readFacts({ props, state, place }: Film): Facts {
  return {
    isSkin1: props.skin === 'skin1',
    hasPlayKey: place.build.playKey,
    maySeek: !props.disableSeekingByShortcut,
    isMenuOpen: state.showSettings,
    isVolumeBarOpen: state.newVolumeBarState,
    hasCaptionToggle: Boolean(props.enableClosedCaptionToggle),
    hasMiniPlayer: Boolean(props.enableMiniPlayer || props.isMiniPlayerOpen),
    mustAnswer: state.mandatoryToAnswer,
  };
}

import type { CSSProperties } from 'react';

import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';

/** In what the skins of films differ where they share a control. */
export interface FilmSkin {
  /** Classes of a button; the second is added while the user finds the way by keys. */
  buttonClass?: string;
  keysClass?: string;
  tooltip?: { className: string; style: CSSProperties };
  fullView: { open: MediaMessageId; close: MediaMessageId; hint?: string };
  /** The big button has the length of the film below it. */
  hasLength?: boolean;
  /** Names of the sizes at which a film is paused by a button on its picture. */
  smallSizes?: RegExp;
  /** One that is upright rises above its button; one that is flat opens when that is pressed, and holds both. */
  volumeBar: 'upright' | 'flat';
  transcript: { returnText: MediaMessageId; isDark?: boolean };
}

const filmSkins: Record<string, FilmSkin> = {
  skin0: {
    fullView: { open: 'OpenFullScreen', close: 'CloseFullScreen' },
    hasLength: true,
    volumeBar: 'upright',
    transcript: { returnText: 'TranscriptShowCurrent', isDark: true },
  },
  skin1: {
    buttonClass: 'new-ux-icon-button-style',
    keysClass: 'new-ux-outline-style',
    tooltip: { className: 'skin1', style: { fontWeight: 600 } },
    fullView: { open: 'DriskOpenFullScreen', close: 'DriskCloseFullScreen', hint: ' (f)' },
    smallSizes: /size-(100-177|188-300)/,
    volumeBar: 'flat',
    transcript: { returnText: 'TranscriptSyncToVideo' },
  },
};

/** By the name that hosts give; any other stands for the first. */
export function findFilmSkin(name = 'skin0'): FilmSkin {
  return (Object.hasOwn(filmSkins, name) ? filmSkins[name] : undefined) ?? filmSkins.skin0!;
}

import { useMemo } from 'react';

import { useWidgetSettings } from '../pieces/WidgetContext.tsx';
import { toSpeakableMath } from './toSpeakableMath.ts';

/** A text in words, as the host draws it: the signs of markdown are no part of it. */
export function useSpeech(text: string): string {
  const { drawText } = useWidgetSettings();
  return useMemo(() => {
    const place = document.createElement('span');
    drawText(place, text)?.();
    return toSpeakableMath(place.innerHTML);
  }, [drawText, text]);
}

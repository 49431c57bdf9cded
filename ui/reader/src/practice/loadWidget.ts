import type { WidgetBundle } from '@velmora/assignments/practice-widget';
import { PRACTICE_WIDGET } from '@velmora/contract';

let loading: Promise<WidgetBundle> | undefined;

/** Fetches the bundle of the practice questions, once. A failed load can be tried again. */
export function loadWidget(): Promise<WidgetBundle> {
  loading ??= addScript().catch((error: unknown) => {
    loading = undefined;
    throw error;
  });
  return loading;
}

async function addScript(): Promise<WidgetBundle> {
  const script = document.createElement('script');
  script.src = PRACTICE_WIDGET;
  await new Promise((resolve, reject) => {
    script.addEventListener('load', resolve);
    script.addEventListener('error', () => reject(new Error('The practice questions did not load.')));
    document.head.append(script);
  }).finally(() => script.remove());
  if (!window.McqWidget) throw new Error('The script of the practice questions offers nothing.');
  return window.McqWidget;
}

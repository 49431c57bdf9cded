import { getFrameApi } from './frameApi.ts';
import type { LearningContext } from './learningContext.ts';

/** In pixels, between the window's edge and what was scrolled to. */
const ROOM_ABOVE = 60;

/** Small services of a page to the reader and to the annotation library. */
export const Util = {
  loadScript(src: string, onLoad: (() => void) | null = null): void {
    document.head.append(Object.assign(document.createElement('script'), { src, onload: onLoad }));
  },

  loadCss(href: string, onLoad: (() => void) | null = null): void {
    const link = document.createElement('link');
    document.head.append(Object.assign(link, { href, rel: 'stylesheet', type: 'text/css', onload: onLoad }));
  },

  getLearningContext(): LearningContext {
    return getFrameApi(window)?.context ?? {};
  },

  scrollToElement(target: string | Element | null | undefined): void {
    const element = typeof target === 'string' ? document.querySelector(target) : target;
    if (!element) return;
    const top = element.getBoundingClientRect().top + scrollY - ROOM_ABOVE;
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
    scrollTo({ top, behavior: isCalm ? 'instant' : 'smooth' });
  },
};

/*
 * Gathers the helpers for content, time, activation, search and video addresses into one object,
 * so that components can reach them through a single import. Most entries are passed on unchanged
 * from their modules; the short checks on language, records, browser and DOM nodes are written
 * here.
 */
import { getMathMlFromCompliedText, stripHtml, unescapeHtmlStr } from '../content/markupText.ts';
import {
  formatContentToHtml,
  isMathML,
  renderImage,
  textFromContent,
  textFromContentV3,
} from '../content/textFromContent.tsx';
import { attachHandler, handleKeypressForSPCandENT } from './activation.ts';
import {
  convert24ToSeconds,
  extractTimeFromSeconds,
  formatMillisecondsToSeconds,
  formatMillisecondsToTime,
  formatSecondsToMilliSeconds,
  formatTime,
  formatTimeWithMilliseconds,
  secondsTo24,
  secondsTo24ForAlly,
} from './mediaTime.ts';
import { formatSearchData, getValue } from './searchData.ts';
import { youtubeAnalyticsAction, youtubeUrl } from './videoSite.ts';

/**
 * The same array is exposed on `Utilities`, so a code added there also changes what `isRTL`
 * answers.
 */
const rtlLanguages = ['ar'];

/** The small operations that media components and this library's own ones share. */
export const Utilities = {
  textFromContent,
  textFromContentV3,
  formatContentToHtml,
  renderImage,
  getMathMlFromCompliedText,
  stripHtml,
  unescapeHtmlStr,
  isMathML,

  formatTime,
  formatTimeWithMilliseconds,
  formatMillisecondsToSeconds,
  formatSecondsToMilliSeconds,
  formatMillisecondsToTime,
  secondsTo24,
  convert24ToSeconds,
  extractTimeFromSeconds,
  secondsTo24ForAlly,

  handleKeypressForSPCandENT,
  attachHandler,
  youtubeAnalyticsAction,
  youtubeUrl,

  getValue,
  formatSearchData,

  rtlLanguages,
  // Compares the whole code: "ar" matches, "ar-EG" does not.
  isRTL: (language: string): boolean => rtlLanguages.includes(language),
  isImage: (record: { type?: unknown } | null | undefined): boolean => record?.type === 'image',
  // Null and undefined count as empty, and so does an array without elements.
  isEmptyObject: (value: object | null | undefined): boolean => !value || Object.keys(value).length === 0,
  // Internet Explorer 11 dropped the MSIE token, so Trident is looked for as well.
  isIE: (): boolean => /MSIE|Trident\//.test(navigator.userAgent),
  // Chromium-based Edge calls itself "Edg/" and gives false here.
  isEdge: (): boolean => navigator.userAgent.includes('Edge'),

  /** The node itself or its nearest ancestor that has the class. */
  closestByClassName(node: Node | null | undefined, className: string): Element | undefined {
    // A node of another frame is no instance of this window's classes.
    const start = node?.nodeType === Node.ELEMENT_NODE ? (node as Element) : node?.parentElement;
    // Without the escape, a class such as "md:flex" would be read as a pseudo-class and make
    // `closest` throw.
    return start?.closest(`.${CSS.escape(className)}`) ?? undefined;
  },
};

import type { FrameNamespace, XPath } from '@velmora/annotations/library';

import type { PageDispatcher } from './frameMessages.ts';
import type { LearningContext } from './learningContext.ts';
import type { Util } from './util.ts';

/** What a page of the book offers to the reader and to the annotation library. */
export interface FrameApi {
  dispatcher: PageDispatcher;
  Util: typeof Util;
  /** Empty until the reader has sent it. */
  context: LearningContext;
  getElementBasedOnXpath(xpath: string): ReturnType<(typeof XPath)['toNode']>;
}

/** Undefined for documents that run without the frame script. */
export function getFrameApi(view: Pick<Window, 'vazovidov'> | null): FrameApi | undefined {
  return (view?.vazovidov as FrameNamespace | undefined)?.Halvar as FrameApi | undefined;
}

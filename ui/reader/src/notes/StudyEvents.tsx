import type { HandleEvent } from '@velmora/annotations/library';
import { eventBus } from '@velmora/framework/bus';
import { flushSync } from 'react-dom';

import { usePageMessage } from '../messages/pageMessages.ts';
import { studyPages } from './studyPages.ts';

/** Passes on to the study tools what the user selects and taps in the pages. `studyPages.active` is the page. */
export function StudyEvents() {
  // The tools are to know the page by the time they hear what happened there.
  const activate = (frame: HTMLIFrameElement) => flushSync(() => studyPages.activate(frame));
  usePageMessage('user-finished-selection', (selection, frame) => {
    activate(frame);
    studyPages.offer(selection);
  });
  usePageMessage('user-tapped-highlight', (tap, frame) => {
    activate(frame);
    eventBus.publish('user-tapped-highlight', tap);
  });
  usePageMessage('user-delete-annotation', (annotation) =>
    eventBus.publish('user-delete-annotation', annotation),
  );
  const passHandleEvent = (event: HandleEvent, frame: HTMLIFrameElement) => {
    activate(frame);
    eventBus.publish('MirratFrameEvent', event);
  };
  usePageMessage('user-tapped-annotator-handle', (data, frame) =>
    passHandleEvent({ type: 'user-tapped-annotator-handle', data }, frame),
  );
  usePageMessage('user-tapped-selection-menu', (data, frame) =>
    passHandleEvent({ type: 'user-tapped-selection-menu', data }, frame),
  );
  usePageMessage('tooltip-hover', (data, frame) =>
    studyPages.pass(frame, () => eventBus.publish('MirratFrameEvent', { type: 'tooltip-hover', data })),
  );
  return null;
}

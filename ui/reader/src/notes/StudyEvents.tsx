import type { HandleEvent } from '@velmora/annotations/library';
import { eventManager } from '@velmora/framework/bus';

import { usePageMessage } from '../messages/pageMessages.ts';
import { studyPages } from './studyPages.ts';

/** Passes on to the study tools what the user selects and taps in the pages. `studyPages.active` is the page. */
export function StudyEvents() {
  usePageMessage('user-finished-selection', (selection, frame) => {
    studyPages.activate(frame);
    studyPages.selection = selection;
    eventManager.publish('user-finished-selection', selection);
  });
  usePageMessage('user-tapped-highlight', (tap, frame) => {
    studyPages.activate(frame);
    eventManager.publish('user-tapped-highlight', tap);
  });
  usePageMessage('user-delete-annotation', (annotation) =>
    eventManager.publish('user-delete-annotation', annotation),
  );
  const passHandleEvent = (event: HandleEvent, frame: HTMLIFrameElement) => {
    studyPages.activate(frame);
    eventManager.publish('MirratFrameEvent', event);
  };
  usePageMessage('user-tapped-annotator-handle', (data, frame) =>
    passHandleEvent({ type: 'user-tapped-annotator-handle', data }, frame),
  );
  usePageMessage('user-tapped-selection-menu', (data, frame) =>
    passHandleEvent({ type: 'user-tapped-selection-menu', data }, frame),
  );
  usePageMessage('tooltip-hover', (data, frame) => passHandleEvent({ type: 'tooltip-hover', data }, frame));
  return null;
}

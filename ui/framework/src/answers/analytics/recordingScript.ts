import { recordingLoader } from '@velmora/contract';

import { env } from '../../platform/environment/env.ts';

/** The loader of the session-recording service as script text; empty for an installation without one. */
export function getFullStoryScript(): string {
  return env.SESSION_RECORDING ? recordingLoader(env.SESSION_RECORDING) : '';
}

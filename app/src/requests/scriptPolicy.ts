import { createHash } from 'node:crypto';

import { type DeploymentSettings, recordingLoader, type SettingRecord } from '@velmora/contract';

import { readAddress } from '../settings/settingError.ts';

type Recording = Parameters<typeof recordingLoader>[0];

/** What the application runs inside the documents of books: the script of its reading tools, and the math engine. */
export const OWN_SCRIPT_FOLDERS = ['/mirrat/', '/math-engine/'];

/** Code of the main page: its bundle, and what parts of it load on demand. */
const PAGE_SCRIPT_FOLDERS = [...OWN_SCRIPT_FOLDERS, '/assets/', '/static/', '/chunks/', '/dalvo/', '/pdf/'];

/** An address of another kind would start a program of the system, with what the book has to tell it. */
const FRAMED = 'frame-src http: https: data: blob:';

/**
 * What holds for the frames in every document that is shown here. Only after a press in them may those of other sites
 * take the focus, and with it the letters that are being typed; and none asks for the user's place in our name.
 */
export const FRAME_LIMITS = {
  'content-security-policy': FRAMED,
  'permissions-policy': 'focus-without-user-activation=(self), camera=(), microphone=(), geolocation=()',
};

/**
 * Which scripts may run in the main page: its own and those whose addresses the settings name. A book's pages
 * share its origin, and the main page reaches the user's files, so nothing of theirs may run in it, and no
 * other page may show it in a frame.
 */
export function mainPagePolicy(settings: DeploymentSettings, origin: string): string {
  const own = PAGE_SCRIPT_FOLDERS.map((folder) => origin + folder).join(' ');
  const given = [...new Set(scriptsOf(settings)), ...(settings.host.scriptHosts ?? [])].join(' ');
  return [
    `script-src ${own} ${given}`,
    // Players unpack their streams in workers that they make from text.
    `worker-src ${own} blob:`,
    FRAMED,
    "frame-ancestors 'none'",
  ].join('; ');
}

/** Which scripts may run in the documents of books that share the application's origin: none of the books'. */
export function bookPolicy(origin: string): string {
  return `script-src ${OWN_SCRIPT_FOLDERS.map((folder) => origin + folder).join(' ')}; ${FRAMED}`;
}

/** The scripts of others that the main page loads, as the policy names them: by address, or by a digest. */
function scriptsOf({ framework, environment }: DeploymentSettings): string[] {
  const blocks = [...Object.values(framework), ...Object.values(environment)];
  const recordings = blocks.flatMap(
    ({ SESSION_RECORDING }) => (SESSION_RECORDING ?? []) as never[] | Recording,
  );
  const addresses = [
    ...blocks.flatMap(({ ULMET_BASE_URL: identity, MEDIA, ...block }) => [
      ['ULMET_BASE_URL', identity && `${identity as string}/login/js/v2/session.js`],
      ...['TAG_MANAGER_SCRIPT', 'PLAYER_URL', 'address'].map((name) => [name, block[name]]),
      ['MEDIA.CAST_SENDER_SCRIPT_URL', (MEDIA as SettingRecord | undefined)?.CAST_SENDER_SCRIPT_URL],
    ]),
    ...recordings.map(({ script }) => ['SESSION_RECORDING.script', `https://${script}`]),
  ] as [string, unknown][];
  return [
    ...addresses.flatMap(([name, address]) => (address ? [withoutQuery(readAddress(name, address))] : [])),
    ...recordings.map((recording) => `'sha256-${digestOf(recordingLoader(recording))}'`),
  ];
}

function withoutQuery({ origin, pathname }: URL): string {
  return origin + pathname;
}

function digestOf(text: string): string {
  return createHash('sha256').update(text).digest('base64');
}

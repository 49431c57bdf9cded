const PLAYER_ACTIONS: Record<number, string> = { 0: 'Finished', 1: 'Play', 2: 'Pause' };

const VIDEO_HOSTS = /^(?:(?:www|m|music)\.)?youtube(?:-nocookie)?\.com$/;
const VIDEO_PATH = /^\/(?:embed|v|shorts|live)\/([\w-]+)/;
const VIDEO_ID = /^[\w-]{6,}$/;

/** The action that analytics reports for a state code of the embedded player. */
export function youtubeAnalyticsAction(state: number): string | false {
  return PLAYER_ACTIONS[state] ?? false;
}

/** The video's id when the address is one of the video site, otherwise false. */
export function youtubeUrl(address: string): string | false {
  const full = address.startsWith('//') ? `https:${address}` : address;
  if (!URL.canParse(full)) return false;
  const url = new URL(full);
  const host = url.hostname;
  let id: string | null | undefined;
  if (host === 'youtu.be') id = url.pathname.slice(1);
  else if (VIDEO_HOSTS.test(host)) id = url.searchParams.get('v') ?? VIDEO_PATH.exec(url.pathname)?.[1];
  return id && VIDEO_ID.test(id) ? id : false;
}

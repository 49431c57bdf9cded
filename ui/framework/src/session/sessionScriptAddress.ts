const SCRIPT = '/login/js/v2/session.js';
const LOOPBACK_HOSTS = ['127.0.0.1', 'localhost', '[::1]'];

/** The script handles every token, so it may come over a protected connection or from this machine only. */
export function sessionScriptAddress(identityAddress: string): string {
  const { protocol, hostname } = new URL(identityAddress);
  const isLocalService = protocol === 'http:' && LOOPBACK_HOSTS.includes(hostname);
  if (protocol !== 'https:' && !isLocalService) {
    throw new Error(`The identity service must have an https address: ${identityAddress}`);
  }
  return identityAddress + SCRIPT;
}

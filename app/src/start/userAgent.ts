import type { Product } from '../settings/appConfig.ts';

/** Names the product where the shell names itself; a user agent of another form stays as it is. */
export function setCustomUserAgent(shellAgent: string, { name, version }: Product): string {
  return shellAgent.replace(/\(KHTML, like Gecko\) \S+/, () => `(KHTML, like Gecko) ${name}/${version}`);
}

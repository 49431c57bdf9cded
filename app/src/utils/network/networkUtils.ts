import { env } from '@velmora/framework/environment';

const PING_TIMEOUT = 5000;

/** Whether the machine is online. */
export class NetworkUtils {
  /** Asks the service's health page; any answer of it counts. */
  static async isOnline(): Promise<boolean> {
    if (!NetworkUtils.isHostReachable()) return false;
    try {
      return await NetworkUtils.ping(env.ONLINE_CHECK_URL);
    } catch {
      return false;
    }
  }

  static async ping(address: string, timeout = PING_TIMEOUT): Promise<boolean> {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), timeout);
    try {
      const { status } = await fetch(address, { signal: abort.signal, cache: 'no-store' });
      return status !== 0;
    } catch (error) {
      throw abort.signal.aborted ? new Error('Ping timeout') : error;
    } finally {
      clearTimeout(timer);
    }
  }

  /** Whether the machine has any network connection, without a request. */
  static isHostReachable(): boolean {
    return navigator.onLine;
  }
}

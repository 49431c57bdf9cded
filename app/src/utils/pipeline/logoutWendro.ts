import { getMainProcess } from '@velmora/framework/connection';
import { getObjectInStorage } from '@velmora/framework/storage';
import axios from 'axios';

/** Tells the identity service that the user has signed out; nobody waits for its answer. */
export function logoutWendro(): void {
  const user = getObjectInStorage<{ token?: string }>('tarvikUsers');
  getMainProcess()
    .request('get-settings', undefined)
    .then(({ framework }) => {
      // The base block's service takes it for every environment.
      const service = framework.base?.ULMET_BASE_URL as string;
      const address = `${service}/login/logout?redirect=false&logoutfr=true`;
      return axios.post(address, undefined, { headers: { newrelic: user?.token } });
    })
    .catch(() => {});
}

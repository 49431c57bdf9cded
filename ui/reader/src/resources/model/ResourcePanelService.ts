import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import axios, { type AxiosInstance } from 'axios';

/** The way to the service that lists a book's resources for a user. A renewed token is for the next one. */
export class ResourcePanelService {
  private readonly config = {
    baseURL: env.TARVIK_API_BASE_URL,
    timeout: env.TIMEOUT,
    headers: { appid: env.TARVIK_APP_ID, token: getSignedIn().token ?? '' },
  };

  resourceApi(): AxiosInstance {
    return axios.create(this.config);
  }
}

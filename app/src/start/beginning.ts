/*
 * Gathers what the application is built from: it reads the configuration and the product from the
 * pages folder, then starts the browser on the loader page and hands all of it over as one
 * `Beginning`.
 */
import { CONTENT_HOSTS, PAGE_HOST } from '../requests/hosts.ts';
import { type Product, readAppConfig, readProduct } from '../settings/appConfig.ts';
import type { Folders } from '../settings/folders.ts';
import { MainValues } from '../settings/mainValues.ts';
import { type Browser, startBrowser } from '../shell/browserProcess.ts';
import { setCustomUserAgent } from './userAgent.ts';

/**
 * Stands in for a name or version that `readProduct` doesn't find, and names the browser's product
 * as `velmora-reader/1.0.0`.
 */
export const APPLICATION: Product = { name: 'velmora-reader', version: '1.0.0' };

/** What stands before the application does. */
export interface Beginning {
  folders: Folders;
  values: MainValues;
  product: Product;
  browser: Browser;
}

/** Starts the browser with the loader, which needs little of this program and nothing of the user. */
export async function begin(folders: Folders): Promise<Beginning> {
  const values = new MainValues();
  // Also receives `values` to fill, so it runs before they are handed on. Without an APPLICATION
  // the loader gets an empty parameter.
  const { APPLICATION: currentApplication = '' } = readAppConfig(folders.pages, values);
  const product = readProduct(folders.pages, APPLICATION);
  const browser = await startBrowser({
    profileFolder: folders.profile,
    host: PAGE_HOST,
    contentHosts: CONTENT_HOSTS,
    firstPage: `/loader.html?currentApplication=${encodeURIComponent(currentApplication)}`,
    product: `${APPLICATION.name}/${APPLICATION.version}`,
    userAgent: (shellAgent) => setCustomUserAgent(shellAgent, product),
  });
  return { folders, values, product, browser };
}

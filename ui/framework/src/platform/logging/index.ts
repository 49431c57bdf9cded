export { getLogger } from './logger.ts';
export { withoutSecrets } from './withoutSecrets.ts';

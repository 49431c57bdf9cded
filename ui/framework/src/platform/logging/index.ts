export { getLogger, type Logger } from './logger.ts';
export { withoutSecrets } from './withoutSecrets.ts';

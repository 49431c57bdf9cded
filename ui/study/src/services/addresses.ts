import { buildAddress } from '@velmora/framework/addresses';
import { type AddressByEnvironment, env as settings } from '@velmora/framework/environment';

/** What a widget takes that is told no environment. */
export const DEFAULT_ENVIRONMENT = 'stage';

/** Each gives the address of a service in the named environment; all but the last one end with a slash. */
export const getVantrelsApiBaseUrl = (env?: string) => choose(settings.STUDY.VANTRELS_API, env);
export const getVantrelsBaseUrl = (env?: string) => choose(settings.STUDY.VANTRELS_SITE, env);
export const getStaticBaseUrl = (env?: string) => choose(settings.STUDY.STATIC_FILES, env);
export const getSectionManagerBaseUrl = (env?: string) => choose(settings.STUDY.SECTION_MANAGER, env);
export const getSyllabusServiceBaseUrl = (env?: string) => choose(settings.STUDY.SYLLABUS_SERVICE, env);
export const getAggregationApiBase = (env?: string) => choose(settings.STUDY.AGGREGATION_API, env);

/** The site that matches students with jobs. */
export const getSkeldUrl = (env: string) => choose(settings.STUDY.SKELD_SITE, env);

/** To which the paths of assets and topics are appended: they begin with a slash. */
export function getVantrelsUrl(env?: string): string {
  return getVantrelsBaseUrl(env).replace(/\/$/, '');
}

function choose(addresses: AddressByEnvironment, env = DEFAULT_ENVIRONMENT): string {
  return (Object.hasOwn(addresses, env) ? addresses[env] : addresses.default) ?? '';
}

/** A page of the language application. */
export function getTavolinUrl(env: string | undefined, ...path: string[]): string {
  return buildAddress(choose(settings.STUDY.TAVOLIN_SITE, env), path);
}

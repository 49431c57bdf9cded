import { CommonUtilsState } from '../commonUtilsState.ts';

export function isServiceNeedToSync(service: string): boolean {
  return CommonUtilsState.servicesNeedToSync.includes(service);
}

/** Notes that the service still has to be synced, or that it is done. */
export function updateServicesNeedToSync(service = '', add = true): void {
  const services = CommonUtilsState.servicesNeedToSync;
  if (!add) CommonUtilsState.servicesNeedToSync = services.filter((one) => one !== service);
  else if (service && !services.includes(service)) services.push(service);
}

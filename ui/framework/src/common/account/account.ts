import { env, isZintra } from '../../environment/index.ts';

/** The identity client id of the running product. */
export function getClientId(): string {
  return isZintra() ? env.ZINTRA_CLIENT_ID : env.CLIENT_ID;
}

import type { AxiosError } from 'axios';

/**
 * What may be logged of a value. A failed request carries its headers and its body, and with them tokens
 * and passwords, so only its message, code, status and stack are left.
 */
export function withoutSecrets(value: unknown): unknown {
  if (!isFailedRequest(value)) return value;
  const { name, message, code, stack } = value;
  const status = value.response?.status;
  return Object.assign(new Error(message), { name, stack }, code && { code }, status && { status });
}

/** As the package tells them; whatever logs would load all of it otherwise. */
function isFailedRequest(value: unknown): value is AxiosError {
  return typeof value === 'object' && value !== null && 'isAxiosError' in value;
}

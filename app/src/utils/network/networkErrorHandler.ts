/*
 * Sorts network failures by their code alone: one listed in the table passes by itself, anything
 * else is fatal. handleNetworkError asks for the verdict, logs, and then runs the matching
 * callback, so the log line is there even if the callback throws.
 */
import { withoutSecrets } from '@velmora/framework/logging';

interface NetworkError {
  code?: string;
  message?: string;
}

/**
 * Callbacks get the error as it came in, not the version prepared for the log.
 */
export interface NetworkErrorOptions {
  onRecoverable?: (error: unknown) => void;
  onFatal?: (error: unknown) => void;
}

/** Codes of a passing state of the machine, with their wording in the log. */
const RECOVERABLE: Partial<Record<string, string>> = {
  ECONNABORTED: 'Request timeout - ',
  ERR_NETWORK_IO_SUSPENDED: 'Network I/O suspended (likely system sleep/resume) - ',
  ERR_INTERNET_DISCONNECTED: 'Internet disconnected - ',
  ERR_NETWORK_ACCESS_DENIED: 'Network access denied - ',
  ERR_NAME_NOT_RESOLVED: '',
};

/** Tells failures that pass by themselves from those that the caller must act on. */
export class NetworkErrorHandler {
  static isRecoverableNetworkError(error?: unknown): boolean {
    const { code } = (error ?? {}) as NetworkError;
    // Own properties only, so that a code like "constructor" isn't found on the prototype.
    return code !== undefined && Object.hasOwn(RECOVERABLE, code);
  }

  static logRecoverableError(error: unknown, context: string): void {
    const { code = '', message } = (error ?? {}) as NetworkError;
    const start = `[${new Date().toISOString()}] ${context}::`;
    // Gives false for an unlisted code and an empty string for one without a wording; both lead to
    // the general sentence.
    const wording = Object.hasOwn(RECOVERABLE, code) && RECOVERABLE[code];
    if (!wording) console.warn(`${start} Recoverable network error:`, withoutSecrets(error));
    else if (message) console.warn(`${start} ${wording}${code}: ${message}`);
    else console.warn(`${start} ${wording}${code}:`, withoutSecrets(error));
  }

  /** Answers whether the failure passes by itself. */
  static handleNetworkError(
    error: unknown,
    context: string,
    { onRecoverable, onFatal }: NetworkErrorOptions = {},
  ): boolean {
    if (NetworkErrorHandler.isRecoverableNetworkError(error)) {
      NetworkErrorHandler.logRecoverableError(error, context);
      onRecoverable?.(error);
      return true;
    }
    console.error(`[${context}] Fatal network error:`, withoutSecrets(error));
    onFatal?.(error);
    return false;
  }
}

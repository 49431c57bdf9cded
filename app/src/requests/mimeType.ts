/*
 * Tells a file's type by its extension alone.
 */
import { extname } from 'node:path';

import { MIME_TYPES } from './mimeTypes.table.ts';

export function getMimeType(filePath: string): string {
  // The fallback makes findContentType read the file's start.
  return MIME_TYPES.get(extname(filePath).toLowerCase()) ?? 'application/octet-stream';
}

export interface CopyOptions {
  copyMath?: boolean;
  copyImage?: boolean;
  copyTable?: boolean;
  copySnippet?: boolean;
  /** In characters. */
  copyLimit?: number;
  /** Only tells what the passage holds. */
  disableClipboardCopy?: boolean;
}

export interface CopyResult {
  copyText: string;
  selectedContentTypes: Record<'text' | 'image' | 'mathml' | 'table' | 'code', boolean>;
}

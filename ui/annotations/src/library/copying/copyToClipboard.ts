import type { AnnotationConfig } from '../annotationConfig.ts';
import { AnnotationConstants } from '../annotationConstants.table.ts';
import { formulasIn, readFormula } from '../page/contentElements.ts';
import { widenToFormulas } from '../selection/selectionRules.ts';
import { cloneContent, dressContent, embedImages, readContentTypes } from './copiedMarkup.ts';
import type { CopyOptions, CopyResult } from './copyOptions.ts';
import { limitText, readText } from './plainText.ts';

/** Copies what a range holds, as text and as markup. The clipboard may be written after the answer. */
export function copyToClipboard(given: Range, config: AnnotationConfig, options: CopyOptions): CopyResult {
  const range = given.cloneRange();
  widenToFormulas(range);
  limitText(range, options.copyLimit ?? AnnotationConstants.copyLimit);
  const content = cloneContent(range, options);
  const selectedContentTypes = readContentTypes(content);
  const result = { copyText: readText(range, config), selectedContentTypes };
  if (options.disableClipboardCopy) return result;

  const { image, table, code, text } = selectedContentTypes;
  const formula = image || table || code || text ? undefined : formulasIn(content).at(-1);
  const { page } = config;
  const view = page.defaultView!;
  const write = async () => {
    view.focus();
    if (formula) return view.navigator.clipboard.writeText(readFormula(formula).source);
    const plainText = readText(range, config, options);
    if (typeof ClipboardItem === 'undefined') return view.navigator.clipboard.writeText(plainText);
    dressContent(content, page.baseURI);
    await embedImages(content);
    view.focus();
    const parts = { 'text/html': content.innerHTML, 'text/plain': plainText };
    const blobs = Object.entries(parts).map(([type, part]) => [type, new Blob([part], { type })]);
    return view.navigator.clipboard.write([new ClipboardItem(Object.fromEntries(blobs))]);
  };
  write().catch((error: unknown) => console.error('The passage was not copied:', error));
  return result;
}

export { DOM } from './dom.ts';
export type { MarkupNode } from './markupNode.ts';

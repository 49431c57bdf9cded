/** A node as a markup parser produces it. */
export interface MarkupNode {
  /** "element" for an element; only elements have children. */
  type: string;
  tagName?: string;
  attributes?: Record<string, string>;
  childNodes?: MarkupNode[];
  /** Text of a node that is no element. */
  content?: string;
  /** Identifies the node within its tree; stays when others are removed or inserted. */
  index: number;
}

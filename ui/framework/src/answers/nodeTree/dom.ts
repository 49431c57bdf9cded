import '../../platform/values/indexOfKey.ts';
import type { MarkupNode } from './markupNode.ts';
import { parse } from './parse.ts';

/** What every node of a tree can do once the tree belongs to a `DOM`. */
interface NodeOperations {
  readonly parentNode: TreeNode | TreeDocument;
  getElementsByTagName(name: string): TreeNode[];
  /** Without a value, any but the empty one will do; a pattern has to match the whole value. */
  getElementsByAttribute(name: string, value?: string | RegExp): TreeNode[];
  getElementsByCheckFunction(test: (node: TreeNode) => boolean): TreeNode[];
  removeChild(node: MarkupNode): true;
  appendChild(node: MarkupNode): void;
  insertBefore(node: MarkupNode, reference: MarkupNode): void;
}

type TreeNode = MarkupNode & NodeOperations;
export type TreeDocument = { childNodes: MarkupNode[] } & NodeOperations;

type Parent = Pick<MarkupNode, 'childNodes'> & { type?: string };

/** A small document interface over plain node records, without a browser document. */
export class DOM {
  readonly document: TreeDocument;
  private readonly operations: PropertyDescriptorMap;

  constructor(source: MarkupNode[] | string) {
    this.operations = describeOperations((node) => this.equip(node));
    const document = { childNodes: typeof source === 'string' ? parse(source) : source };
    this.document = document as TreeDocument;
    this.equip(document);
  }

  /** Gives the operations to a node and all below it. */
  private equip(root: Parent): void {
    for (const node of [root, ...walk(root)]) {
      Object.defineProperties(node, this.operations);
      if ('parentNode' in node) continue;
      Object.defineProperty(node, 'parentNode', { get: () => this.findParent(node) });
    }
  }

  private findParent(node: Parent): Parent {
    for (const candidate of walk(this.document)) {
      if (childrenOf(candidate).includes(node as MarkupNode)) return candidate;
    }
    return this.document;
  }
}

/** Not enumerable, so that a node still reads and is stored as the plain record that it was. */
function describeOperations(equip: (node: MarkupNode) => void): PropertyDescriptorMap {
  const operations: Omit<NodeOperations, 'parentNode'> & ThisType<Parent> = {
    getElementsByTagName(name) {
      return select(this, ({ tagName }) => tagName === name);
    },
    getElementsByAttribute(name, value) {
      const fits = valueTest(value);
      return select(this, ({ attributes }) => Boolean(attributes?.[name]) && fits(attributes![name]!));
    },
    getElementsByCheckFunction(test) {
      return select(this, test);
    },
    removeChild(node) {
      const position = childrenOf(this).indexOfKey(node.index, 'index');
      if (position >= 0) this.childNodes!.splice(position, 1);
      return true;
    },
    appendChild(node) {
      (this.childNodes ??= []).push(node);
      equip(node);
    },
    insertBefore(node, reference) {
      const position = childrenOf(this).indexOf(reference);
      if (position < 0) return;
      this.childNodes!.splice(position, 0, node);
      equip(node);
    },
  };
  return Object.fromEntries(
    Object.entries(operations).map(([name, value]) => [name, { value, configurable: true }]),
  );
}

function select(parent: Parent, test: (node: TreeNode) => boolean): TreeNode[] {
  return ([...walk(parent)] as TreeNode[]).filter((node) => test(node));
}

/** All below the node in document order. */
function* walk(parent: Parent): Generator<MarkupNode> {
  for (const child of childrenOf(parent)) {
    yield child;
    yield* walk(child);
  }
}

/** The document itself has no type. */
function childrenOf({ type = 'element', childNodes = [] }: Parent): MarkupNode[] {
  return type === 'element' ? childNodes : [];
}

function valueTest(value: string | RegExp | undefined): (text: string) => boolean {
  if (value === undefined) return () => true;
  if (typeof value === 'string') return (text) => text === value;
  const whole = new RegExp(`^(?:${value.source})$`, value.flags.replace(/[gy]/g, ''));
  return (text) => whole.test(text);
}

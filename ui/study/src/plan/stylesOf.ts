import type { CSSProperties } from 'react';

/** Styles of a host, laid over ours element by element. */
export type StylesOf<Element extends string> = Partial<Record<Element, CSSProperties>>;

import type { ReactNode } from 'react';

/**
 * How the development page learns of components: any file named `*.states.tsx` exports `componentStates`,
 * one record for each component, with a drawing for each state worth looking at.
 */
export interface ComponentStates {
  component: string;
  states: Record<string, () => ReactNode>;
}

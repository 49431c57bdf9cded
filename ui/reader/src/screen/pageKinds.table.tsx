import { type ComponentType, lazy } from 'react';

import type { PageKind } from '../book/openBook.ts';
import type { StageProps } from '../page/stageProps.ts';
import { PageStage } from './PageStage.tsx';

interface PageKindRow {
  /** Shows the pages that the reader has turned to. */
  Stage: ComponentType<StageProps>;
  /** Further ways to see them, in the menu of the view. */
  ViewOptions?: ComponentType;
}

export const PAGE_KINDS: Readonly<Record<PageKind, PageKindRow>> = {
  documents: { Stage: PageStage },
  pictures: {
    Stage: lazy(async () => ({ default: (await import('../pdf/PageImageStage.tsx')).PageImageStage })),
    ViewOptions: lazy(async () => ({
      default: (await import('../pdf/PageImageOptions.tsx')).PageImageOptions,
    })),
  },
};

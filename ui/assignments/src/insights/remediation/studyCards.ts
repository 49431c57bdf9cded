import { studyComponents } from '@velmora/study/components';
import { lazy } from 'react';

/** The study library's cards, which load with the first film or question that is shown. */
export const VantrelsProvider = lazy(async () => ({ default: await studyComponents.VantrelsProvider() }));
export const VantrelsVideoCard = lazy(async () => ({ default: await studyComponents.VantrelsVideoCard() }));
export const VantrelsPracticeCard = lazy(async () => ({
  default: await studyComponents.VantrelsPracticeCard(),
}));

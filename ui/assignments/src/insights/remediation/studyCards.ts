import { studyComponents } from '@velmora/study/components';
import type { StudyAsset } from '@velmora/study/services';
import { type ComponentType, lazy } from 'react';

import type { LinkClick } from './remediationProps.ts';

interface StudyCardProps {
  asset: StudyAsset;
  source: string;
  trackingGlobalData?: Readonly<Record<string, string>>;
  config: Readonly<Record<string, string | boolean>>;
  onSeeInVantrelsLinkClick?: LinkClick;
}

export interface VideoCardProps extends StudyCardProps {
  videoConfig: Readonly<Record<string, boolean>>;
  videoClasses: Readonly<Record<string, object>>;
  onCardClick?: LinkClick;
  onThumbnailClick?: () => void;
}

export interface PracticeCardProps extends StudyCardProps {
  channelId: string;
  env: string;
  classes: Readonly<Record<string, object>>;
}

type Loader = () => Promise<ComponentType<never>>;

const known: Readonly<Record<string, Loader | undefined>> = studyComponents;

/** Whether the study library draws films and questions as cards. Without them there is no remediation to show. */
export const hasStudyCards = Boolean(known.VantrelsVideoCard && known.VantrelsPracticeCard);

export const VantrelsProvider = lazy(async () => ({ default: await studyComponents.VantrelsProvider() }));
export const VantrelsVideoCard = lazyCard<VideoCardProps>('VantrelsVideoCard');
export const VantrelsPracticeCard = lazyCard<PracticeCardProps>('VantrelsPracticeCard');

function lazyCard<Props>(name: string) {
  return lazy(async () => ({ default: (await known[name]!()) as unknown as ComponentType<Props> }));
}

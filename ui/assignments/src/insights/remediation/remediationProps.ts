import type { StudyAsset } from '@velmora/study/services';
import type { HTMLAttributes, MouseEvent } from 'react';

/** Who looks, for the study-video service. */
export interface StudyUser {
  userId: string;
  token: string;
}

/** The link that was pressed; true where it was the one under a film. */
export type LinkClick = (address: string, event: MouseEvent, isLink?: boolean) => void;

/** What all remediation cards of a host have in common. */
export interface RemediationProps {
  channelId: string;
  /** Environment of the study-video service. */
  env?: string;
  /** Without a user nothing is asked for and nothing shown. */
  getUserCallback?: () => StudyUser | null | undefined;
  onSeeInVantrelsLinkClick?: LinkClick;
  /** For the element around the cards; wins over its own. */
  containerProps?: HTMLAttributes<HTMLDivElement> & Readonly<Record<`data-${string}`, string>>;
}

export interface CardProps {
  asset: StudyAsset;
  env: string;
  user: StudyUser;
  channelId: string;
  onSeeInVantrelsLinkClick?: LinkClick;
}

export const DEFAULT_ENV = 'stg';

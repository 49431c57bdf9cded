import { type AddressQuery, buildAddress } from '../../platform/addresses/buildAddress.ts';
import { env } from '../../platform/environment/env.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';

const PAGES = { LEARN: 'learn', AI_TUTOR: 'ai-tutor' } as const;

/** A channel on the study-video site, or one of its pages. */
export function getChannelLink(channelId?: string | null, kind?: keyof typeof PAGES): string {
  return channelId ? buildAddress(env.STUDY_CHANNEL_URL, [channelId, kind && PAGES[kind]]) : '';
}

/** Where a channel prepares for exams. */
export function getExamPrepUrl(channelAddress?: string | null): string {
  return channelAddress ? buildAddress(channelAddress, ['exam-prep']) : '';
}

/** Adds what tells the site from where its visitor comes. */
export function getUrlWithUTMParams(address: string, parameters: AddressQuery): string {
  return buildAddress(address, [], parameters);
}

export function isAbsoluteURL(address?: string | null): boolean {
  return /^[a-z][a-z\d+.-]*:\/\//i.test(address ?? '');
}

interface ChannelCard {
  active?: boolean;
}

/** The cards that are shown; with the flag, the others. */
export function getActiveChannelCards<Card extends ChannelCard>(
  cards?: readonly Card[] | null,
  isInactive = false,
): Card[] {
  return cards?.filter(({ active = false }) => active !== isInactive) ?? [];
}

/** What heads the popular channels: those who have the pack need not be told what it costs. */
export function getChannelContainerCopytext(
  cards: readonly ChannelCard[],
  isBundleUser: boolean,
  isEmptyState: boolean,
): string {
  if (cards.length === 0) return '';
  if (isEmptyState) return getPageMessage('hero.popularChannels.emptyState');
  return getPageMessage(isBundleUser ? 'hero.popularChannels.pack' : 'hero.popularChannels');
}

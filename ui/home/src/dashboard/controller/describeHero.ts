import { getChannelMarketingCardData } from '@velmora/framework/channels';
import { CONSTANTS } from '@velmora/framework/constants';
import { getStore } from '@velmora/framework/stores';
import { isEmpty } from '@velmora/framework/values';
import { NetworkUtils } from '@velmora/network';
import { type CourseEntry, downloadManager } from '@velmora/pipeline/downloads';

import type { HeroConfig } from '../model/heroConfig.ts';
import type { PromoCard } from '../model/heroRecord.ts';
import type { HeroData } from '../view/heroProps.ts';
import type { HeroDashboardController } from './HeroDashboardController.tsx';
import { HeroTabs } from './HeroTabs.ts';

/** Texts of the page by their ids; what is no id stands as it is. */
function say(text?: string | null): string {
  const known = text && getStore('languages')?.getMessage(text as never);
  return known || text || '';
}

/** What the hero's view gets to show now, out of the store and the user's plan. */
export function describeHero(controller: HeroDashboardController, config: HeroConfig): HeroData {
  const { herobanner } = controller.context.props;
  const { bannerType, channelId } = herobanner;
  const isMarketing = bannerType === CONSTANTS.BANNER_TYPE.MARKETING_TEMPLATE;
  const links = herobanner.getPromotionalLinks(channelId);
  // What leads to the service takes no room without a network.
  const isOnline = NetworkUtils.isHostReachable();
  const related = isOnline ? controller.getRelatedChannelCardData() : undefined;
  return {
    // The record's was written in the language of that time.
    heroHeading:
      herobanner.heroHeading &&
      controller.getHeroHeading(controller.getHeroBook(), HeroTabs.activeCourseTab?.title),
    heroSubHeading: herobanner.heroSubHeading,
    heroHeader: describeHeader(controller),
    heroContentCard: describeContentCard(controller),
    tableOfContents: herobanner.tableOfContents,
    assets: isOnline ? herobanner.assets : [],
    missingAssets: findMissingAssets(controller),
    subscriptionStatus: {
      title: say(herobanner.subscriptionStatus.title),
      listContent: herobanner.subscriptionStatus.listContent.map((item) => ({
        ...item,
        text: say(item.text),
        isClickable: item.isClickable && isOnline,
      })),
    },
    promoCard: isOnline ? translatePromo(controller.getPromoCardData(isMarketing)) : null,
    highlightPromoCard:
      isOnline && config.componentsToRender.showHighlightPromoCard && channelId
        ? translatePromo(controller.getHighlightPromoCard())
        : null,
    relatedChannelCard: related
      ? { ...related, title: say(related.title), badgeText: say(related.badgeText) }
      : null,
    promotionalCard:
      isOnline && config.componentsToRender.showPromotionalCard ? herobanner.getPromotionalCardData() : null,
    promotionalLinks: config.componentsToRender.showPromotionalLinks && links.length > 1 ? links : null,
    marketingCard: isMarketing ? getChannelMarketingCardData() : [],
  };
}

function findMissingAssets(controller: HeroDashboardController): HeroData['missingAssets'] {
  const { channelRecommendationsByBook: found } = controller.context.props;
  const productId = String(controller.findHeroBook()?.product_id);
  if (found.missing.get(productId)) return 'assetsFailed';
  return found.getAssets(productId)?.length === 0 ? 'noAssets' : undefined;
}

function describeHeader(controller: HeroDashboardController): HeroData['heroHeader'] {
  const { channelId, getChannelData } = controller.context.props.herobanner;
  const book = controller.getHeroBook();
  const description = controller.getHeroDescription();
  return {
    channel: getChannelData(channelId)?.title ?? null,
    channelId: channelId ?? null,
    description: description && say(description),
    isSubscribed: book?.book_id
      ? (book.hasAccessToExactOrLiteMatch ?? false)
      : HeroTabs.hasChannelSubscription,
  };
}

function describeContentCard(controller: HeroDashboardController): HeroData['heroContentCard'] {
  const { heroContentCard: card, titleInfo, goToPage } = controller.context.props.herobanner;
  if (!card) return null;
  const book = controller.findHeroBook();
  const { callForAction, removeCourseDialogData: dialog } = card;
  return {
    ...card,
    heading: say(card.heading),
    ...(callForAction
      ? {
          callForAction: {
            ...callForAction,
            text: say(callForAction.text),
            ariaLabel: say(callForAction.ariaLabel),
          },
        }
      : {}),
    ...(dialog
      ? {
          removeCourseDialogData: {
            title: say(dialog.title),
            description: say(dialog.description),
            primaryCtaText: say(dialog.primaryCtaText),
            secondaryCtaText: say(dialog.secondaryCtaText),
          },
        }
      : {}),
    titleInfo: titleInfo as NonNullable<HeroData['heroContentCard']>['titleInfo'],
    goToPage: goToPage && { ...goToPage, label: say(goToPage.label) },
    ...(book
      ? {
          book: {
            entry: book as CourseEntry,
            download: downloadManager.find(book.id ?? ''),
            isOnline: NetworkUtils.isHostReachable(),
          },
        }
      : {}),
  };
}

function translatePromo(promo: PromoCard | Record<string, never>): PromoCard | null {
  if (isEmpty(promo)) return null;
  const card = promo as PromoCard;
  return {
    ...card,
    title: say(card.title),
    subTitle: say(card.subTitle),
    description: say(card.description),
    btnText: say(card.btnText),
    tavolinMarketingList: card.tavolinMarketingList?.map((award) => ({
      ...award,
      name: say(award.name),
      place: say(award.place),
    })),
  };
}

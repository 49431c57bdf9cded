import type { ShelfBook } from '@velmora/framework/books';
import { hasActiveBooks } from '@velmora/framework/bookshelf';
import { getChannelLink, getUrlWithUTMParams } from '@velmora/framework/channels';
import { CONSTANTS } from '@velmora/framework/constants';
import { env } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';
import { isHEIUser } from '@velmora/framework/subscriptions';
import { isEmpty, localStringCompare } from '@velmora/framework/values';
import { getStaticBaseUrl, getTavolinUrl } from '@velmora/study/services';

import { AI_PROMO_PRIMARY, CAMPAIGN, PLAN_ITEM } from '../model/hero.table.ts';
import type { HeroConfig } from '../model/heroConfig.ts';
import type { PlanStatus, PromoCard, RelatedChannelCard } from '../model/heroRecord.ts';
import { HeroTabs } from './HeroTabs.ts';
import { getPageText } from './pageText.ts';

const PLAIN_CONTENT = { headerText: null, list: [], footerText: null, isTavolinIconDisable: true };

/** What the user's plan includes, and what there is besides. */
export class HeroOffers extends HeroTabs {
  getRelatedChannelCardData(): RelatedChannelCard | undefined {
    const book = this.getHeroBook();
    if (!book?.channel_id || !isRelated(book)) return undefined;
    const channel = this.context.props.herobanner.getChannelData(book.channel_id);
    if (!channel?.isMostRelated) return undefined;
    return {
      title: 'relatedChannelCard.title',
      thumbnailUrl: channel.thumbnailUrl,
      channelTitle: channel.title ?? '',
      badgeText: 'relatedChannelCard.badgeText',
    };
  }

  getPromoCardData(isMarketing = false): PromoCard | Record<string, never> {
    const awardOf = (name: string, place: string, picture: string) => ({
      name: `hero.tavolin.marketing.${name}`,
      place: `hero.tavolin.marketing.${place}`,
      imgSrc: `${env.PLUS_URL}/auth-home/media/images/${picture}.png`,
    });
    if (isHEIUser()) {
      return {
        title: 'hero.tavolin.learnLang.title',
        subTitle: 'hero.tavolin.subTitle',
        description: 'hero.tavolin.description',
        btnText: 'hero.tavolin.startLearningCTA',
        imgSrc: `${getStaticBaseUrl(env.ENVIRONMENT)}components/tavolin/logo.png`,
        startLearningCTAUrl: getTavolinUrl(env.ENVIRONMENT, 'offer', 'highered2'),
        tavolinMarketingList: isMarketing
          ? [
              awardOf('bestApp', 'appStore', 'tavolinBestApp'),
              awardOf('appYear', 'fbStart', 'tavolinEditorChoice'),
              awardOf('editorChoice', 'googlePlay', 'tavolinAppYear'),
            ]
          : null,
      };
    }
    if (!this.context.plugins.commonPlugin.isNestTestAccess()) return {};
    return {
      title: 'hero.nestest.title',
      subTitle: 'hero.nestest.subTitle',
      description: '',
      btnText: 'hero.learnmore',
      startLearningCTAUrl: env.NEST_TEST.START_LEARNING_CTA_URL,
      content: PLAIN_CONTENT,
    };
  }

  /** The AI tutor of the hero's channel. */
  getHighlightPromoCard(): PromoCard | Record<string, never> {
    const { herobanner } = this.context.props;
    const { channelId } = herobanner;
    if (!channelId) return {};
    const address = herobanner.getChannelData(channelId)?.aiTutorUrl ?? getChannelLink(channelId, 'AI_TUTOR');
    if (!address) return {};
    const variant = this.context.state.flags.channelAIPromoVariant;
    return {
      title: 'hero.channelAI.title',
      subTitle: 'hero.channelAI.desc',
      description: '',
      btnText: 'hero.channelAI.action',
      startLearningCTAUrl: getUrlWithUTMParams(address, CAMPAIGN.AI_TUTOR),
      content: PLAIN_CONTENT,
      badgeText: getPageText('new'),
      isPrimaryCTA: variant === AI_PROMO_PRIMARY,
      variant,
      iconName: 'AIChatBotIcon',
    };
  }

  getSubscriptionStatusData({ heroBook }: { heroBook?: ShelfBook }): PlanStatus {
    const hasBook = !isEmpty(heroBook) || hasActiveBooks(this.listBooks());
    return {
      title: 'hero.subscriptionStatusTitle2',
      listContent: [
        { id: PLAN_ITEM.FENNICBOOK, text: 'hero.fennicbook', checked: hasBook, isClickable: !hasBook },
        HeroTabs.isBundleUser
          ? {
              id: PLAN_ITEM.STUDY_EXAM_PREP_PACK,
              text: 'hero.heroHeadingForBundleUser',
              checked: true,
              isClickable: true,
            }
          : {
              id: PLAN_ITEM.STUDY_EXAM_PREP,
              text: 'hero.studyandexamprep',
              checked: HeroTabs.hasChannelSubscription,
              isClickable: true,
            },
      ],
    };
  }

  /** The plan is listed once for each hero, as soon as user and shelf are known. */
  setSubscriptionStatusData({
    subscriptionStatus,
    config,
  }: {
    subscriptionStatus: PlanStatus;
    config: HeroConfig;
  }): void {
    const isKnown = getStore('tarvikUsers')?.gpsSubscriptions && getStore('bookshelves')?.isFetched;
    const isWanted = config.componentsToRender.showSubscriptionStatusCard;
    if (!isKnown || !isWanted || subscriptionStatus.listContent.length > 0) return;
    this.context.props.herobanner.setSubscriptionStatus(
      this.getSubscriptionStatusData({ heroBook: this.getHeroBook() }),
    );
  }
}

function isRelated({ channel_mapping_type: type }: ShelfBook): boolean {
  return localStringCompare(type, CONSTANTS.CHANNEL_MAPPING_TYPE.RELATED);
}

import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import type { FeatureFlags, TitleIds } from '../../platform/environment/featureFlags.ts';

/** What a book allows the study tools to do. */
export interface BookCapabilities {
  isAITutorSupported?: string;
  isDynamicSummarySupported?: boolean;
  isDynamicQuizSupported?: boolean;
}

/** The configuration of the reader's AI study tools for one book. */
export function commonAIConfig(
  flags: Partial<FeatureFlags>,
  book: BookCapabilities,
  context: TitleIds & { isAITutorEnabled?: boolean } = {},
) {
  const { isAITutorEnabled, bookId, productId } = context;
  const hasSummary =
    isAITutorEnabled && Boolean(book.isDynamicSummarySupported && flags.AIEnableDynamicSummary);
  return {
    aiStudyToolNameABTest: flags.aiStudyToolNameABTest,
    AIEnableNewValidateAnswer: flags.AIEnableNewValidateAnswer,
    processMarkDownFirst: isTitleInList(flags.processMarkDownFirst?.titles, { bookId, productId }),
    shareChatbotReference: flags.shareChatbotReference,
    AIShowFooterFAQLink: flags.AIShowFooterFAQLink,
    AIEnableHigherOrderSuggestion: flags.AIEnableHigherOrderSuggestion,
    AIEnableQuizRandomization: flags.AIEnableQuizRandomization,
    quizQuestionLimit: flags.quizQuestionLimit,
    enableAgenticAI: flags.enableAgenticAI,
    agenticGraphConfig: hasSummary ? flags.agenticGraphConfigForDynamicSummary : flags.agenticGraphConfig,
    AIEnableQuizOptionShuffle: flags.AIEnableQuizOptionShuffle,
    AIEnableDynamicSummary: hasSummary,
    AIEnableDynamicQuiz:
      isAITutorEnabled && Boolean(book.isDynamicQuizSupported && flags.AIEnableDynamicQuiz),
    enableNewMathConfig:
      flags.enableNewMathConfig &&
      isAITutorEnabled &&
      book.isAITutorSupported === CONSTANTS.AI_TUTOR_SUPPORTED,
  };
}

/** Whether a list names the title by one of its ids; `exclude` turns the list into one of exceptions. */
export function isTitleInList(
  titles: readonly TitleIds[] | null | undefined,
  ids: TitleIds,
  exclude = false,
): boolean {
  const isListed = titles?.some((one) => one.bookId === ids.bookId || one.productId === ids.productId);
  return Boolean(isListed) !== exclude;
}

/** As `isTitleInList`, but an empty list means every title. */
export function isTitleInObjectList(
  config: { titles?: readonly TitleIds[]; exclude?: boolean } | null | undefined,
  ids: TitleIds,
): boolean {
  return config?.titles?.length === 0 || isTitleInList(config?.titles, ids, config?.exclude);
}

/** What the hosted product search needs to know. */
export function algoliaConfig() {
  const search = env.ALGOLIA_SEARCH_CONFIG;
  return {
    appId: search.appId,
    apiKey: search.apiKey,
    productIndex: search.productIndex,
    categoryIndex: search.categoryIndex,
    algoliaUrl: env.BOOKSHELF_CONFIG.vokkerSearch,
    accountUrl: search.accountUrl,
    changePassword: search.changePassword,
    resetPassword: search.resetPassword,
    helpCenter: search.helpCenter,
    searchQuery: search.searchQuery,
    preferencesCenter: search.preferencesCenter,
    searchBarUtmParams: CONSTANTS.SEARCH_BAR_UTM_PARAMS,
  };
}

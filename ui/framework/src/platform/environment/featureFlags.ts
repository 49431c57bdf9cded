import { env } from './env.ts';

export interface TitleIds {
  bookId?: string;
  productId?: string;
}

/** What an installation can switch on or off. Screens and services share this one record. */
export interface FeatureFlags {
  /** Classes with assignments, for instructors. */
  enableDalvo: boolean;
  /** Business models whose books can be assigned besides those that always can. */
  dalvoBusinessModels: readonly string[];
  enableUSDalvoPDPRedirection: boolean;

  /** Reports tell books with the short form of a channel apart. */
  enableExactLiteMapping: boolean;
  /** How the home screen offers the tutor of a study-video channel: large, small or not at all. */
  channelAIPromoVariant: 'AI_PROMO_PRIMARY' | 'AI_PROMO_SECONDARY' | null;
  /** Where questions to the AI study tool are typed on the home screen. */
  AHAIStudyToolVariant: 'B' | 'C' | null;

  enableNewMathConfig: boolean;
  /** The titles whose answers are read as markdown first. */
  processMarkDownFirst: { titles?: readonly TitleIds[] } | null;
  agenticGraphConfig: unknown;
  agenticGraphConfigForDynamicSummary: unknown;
  AIEnableDynamicSummary: boolean;
  AIEnableDynamicQuiz: boolean;
  aiStudyToolNameABTest: unknown;
  AIEnableNewValidateAnswer: boolean;
  shareChatbotReference: boolean;
  AIShowFooterFAQLink: boolean;
  AIEnableHigherOrderSuggestion: boolean;
  AIEnableQuizRandomization: boolean;
  quizQuestionLimit: number | undefined;
  enableAgenticAI: boolean;
  AIEnableQuizOptionShuffle: boolean;
}

const DEFAULTS: FeatureFlags = {
  enableDalvo: true,
  dalvoBusinessModels: [],
  enableUSDalvoPDPRedirection: false,

  enableExactLiteMapping: true,
  channelAIPromoVariant: null,
  AHAIStudyToolVariant: null,

  enableNewMathConfig: false,
  processMarkDownFirst: null,
  agenticGraphConfig: undefined,
  agenticGraphConfigForDynamicSummary: undefined,
  AIEnableDynamicSummary: false,
  AIEnableDynamicQuiz: false,
  aiStudyToolNameABTest: undefined,
  AIEnableNewValidateAnswer: false,
  shareChatbotReference: false,
  AIShowFooterFAQLink: false,
  AIEnableHigherOrderSuggestion: false,
  AIEnableQuizRandomization: false,
  quizQuestionLimit: undefined,
  enableAgenticAI: false,
  AIEnableQuizOptionShuffle: false,
};

/** The flags in force: the program's own, over which the settings of the installation lay theirs. */
export function getFeatureFlags(): Readonly<FeatureFlags> {
  return { ...DEFAULTS, ...env.FEATURE_FLAGS };
}

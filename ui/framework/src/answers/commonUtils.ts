import { debounce } from '@mui/material/utils';

import { isQueryParamAvailable } from '../platform/addresses/query.ts';
import { isZintra } from '../platform/environment/env.ts';
import {
  bytesToMBConvert,
  getBase64Decoded,
  getUUID,
  isEmpty,
  localStringCompare,
  toText,
} from '../platform/values/texts.ts';
import { getLocalIsoTime, getNoOfDays } from '../platform/values/time.ts';
import {
  getClientId,
  getDeviceType,
  handleRequestIntercept,
  isGhostAccount,
  isInternalUser,
  isZintraUser,
} from '../session/account.ts';
import { setFennicCDNToken } from '../session/contentToken.ts';
import { createSessionMirror } from '../session/sessionMirror.ts';
import { handleBookDownloadEvents, handleInfoBookCTAEvents } from './analytics/bookEvents.ts';
import {
  dalvoCustomFields,
  getInstructorInsightsViewportCustomFields,
  getLibraryViewEventCustomFields,
  getStudentBookshelfFennicCustomFields,
} from './analytics/customFields.ts';
import { dispatchGaEvent } from './analytics/dispatchGaEvent.ts';
import { getUserEntitlementMix } from './analytics/entitlementMix.ts';
import {
  logUserTelemetryEvent,
  pushGlobalParams,
  sendCommonPLAEvents,
  sendPageViewEvent,
} from './analytics/pageRecords.ts';
import { getFullStoryScript } from './analytics/recordingScript.ts';
import {
  containerValue,
  getChannelAddedSource,
  getCurrentHeroTemplate,
  getCurrentScreenEventLabel,
  getVantrelsViewEventDataForSol1D,
} from './analytics/screenLabels.ts';
import {
  getAssessmentId,
  getAssignmentTitleValidationMessages,
  semanticSorting,
} from './assignments/assignments.ts';
import { formatAssignmentDueDate, formatDate, formatLocalDateTime } from './assignments/dueDateTexts.ts';
import { getComprehensionData, getTooltipSegments, progressCardData } from './assignments/progress.ts';
import {
  checkAvailabilityOfBMC,
  getActiveBooks,
  getIsStudent,
  isActiveBook,
  isBookDownloaded,
  isDigitalSampleBook,
  isSubscriptionIdFoundInBooks,
  isTACourse,
} from './books/bookQuestions.ts';
import { isArchivedBook, isAudioBook, isPDF, isZintraBook } from './books/bookTypes.ts';
import {
  isAllowedDalvoBMC,
  isExactOrLiteMatch,
  isIntegratedBMC,
  isStandaloneNonORVIXBook,
} from './books/businessModels.ts';
import { isValidHotspot } from './books/hotspots.ts';
import { getWebBasePath } from './books/webBasePath.ts';
import {
  getLastAccessedBookIdx,
  getORVIXbookIdxIfAvailable,
  getORVIXRouteBookData,
  getRecentlyAddedCourses,
  moveBookToFirstPosition,
  setCourseImageTitle,
} from './bookshelf/courseGroups.ts';
import { isServiceNeedToSync, updateServicesNeedToSync } from './bookshelf/servicesToSync.ts';
import {
  getBooksLength,
  getConditionalActiveBooks,
  sortBooksOnStartDateAndStatus,
} from './bookshelf/shelfOrder.ts';
import {
  getArchivedOrUnArchivedBooks,
  getRoleFromBookshelf,
  getSubchapterName,
  getUniqueId,
  hasActiveBooks,
  isCourseBookPreferenceFetched,
  isOrvixSubscription,
  isServerSideEnabled,
} from './bookshelf/shelfQuestions.ts';
import { getAssetData } from './bookshelf/studyAssets.ts';
import { CommonUtilsState } from './commonUtilsState.ts';
import { getAccountMenuListItems } from './links/accountMenu.ts';
import {
  callTOPDPRedirectAPI,
  getCountryCodeFromCourse,
  getPDPPageURLV2,
  openPDPUrl,
} from './links/productPages.ts';
import { redirectToUrl } from './links/signInAddress.ts';
import {
  constructAssetData,
  constructPracticeAssets,
  getRecommendedAssetsData,
} from './studyVideo/assetCards.ts';
import { getAssetParamsData, getChannelIdForVantrelsCardEvent } from './studyVideo/cardData.ts';
import {
  constructPopularVantrelsData,
  getChannelLearnUrl,
  getChannelMarketingCardData,
  getModalProps,
} from './studyVideo/channelCards.ts';
import {
  getActiveChannelCards,
  getChannelContainerCopytext,
  getChannelLink,
  getExamPrepUrl,
  getUrlWithUTMParams,
  isAbsoluteURL,
} from './studyVideo/channelLinks.ts';
import {
  algoliaConfig,
  commonAIConfig,
  isTitleInList,
  isTitleInObjectList,
} from './studyVideo/toolConfig.ts';
import {
  getAHKorvathConfig,
  getChannelAccess,
  getProductByBMC,
  getUserRole,
  isDalvoEnabled,
  isHEIUser,
  showKorvathInEReader,
} from './subscriptions/entitlements.ts';
import {
  getBannerExpirationDate,
  hasSubscription,
  hasSubscriptionBasedOnEntitlementLevel,
  hasSubscriptionWithSource,
  hasSubscriptionWithSourceStartDateRange,
  isVantrelsSubscriber,
  isAllActiveBookStoreHaveZintraEntitlements,
} from './subscriptions/subscriptions.ts';
import { handleTokenValidationError } from './tokenFailure.ts';
import { getRemediationContainerLength, logBannerViewImpression } from './viewTrackers/bannerViews.ts';
import { viewPortIntersecting } from './viewTrackers/containerViews.ts';
import { logArchiveViewEvent, logNativeAppBannerViewEvent } from './viewTrackers/elementViews.ts';
import {
  triggerDifficultQuestionsViewportEvent,
  triggerStrugglingStudentsViewportEvent,
  viewDalvoDashboardViewPort,
} from './viewTrackers/insightViews.ts';
import { tiggerViewVantrelsCardEvent, viewVantrelsViewPort } from './viewTrackers/studyVideoViews.ts';
import {
  appDomElementIntersectionTracker,
  dashboardPageContainerTracker,
  pageContainerTracker,
} from './viewTrackers/trackers.ts';

/** What screens and services ask about the user, the books and the texts around them. */
export class CommonUtils extends CommonUtilsState {
  static isZintra = isZintra;
  static getClientId = getClientId;
  static getDeviceType = getDeviceType;
  static handleRequestIntercept = handleRequestIntercept;
  static isGhostAccount = isGhostAccount;
  static isInternalUser = isInternalUser;
  static isZintraUser = isZintraUser;

  static isZintraBook = isZintraBook;
  static isPDF = isPDF;
  static isArchivedBook = isArchivedBook;
  static isAudioBook = isAudioBook;
  static isBookDownloaded = isBookDownloaded;
  static isDigitalSampleBook = isDigitalSampleBook;
  static isActiveBook = isActiveBook;
  static getActiveBooks = getActiveBooks;
  static getIsStudent = getIsStudent;
  static isTACourse = isTACourse;
  static checkAvailabilityOfBMC = checkAvailabilityOfBMC;
  static isSubscriptionIdFoundInBooks = isSubscriptionIdFoundInBooks;
  static isAllowedDalvoBMC = isAllowedDalvoBMC;
  static isExactOrLiteMatch = isExactOrLiteMatch;
  static isIntegratedBMC = isIntegratedBMC;
  static isStandaloneNonORVIXBook = isStandaloneNonORVIXBook;

  static hasSubscription = hasSubscription;
  static isVantrelsSubscriber = isVantrelsSubscriber;
  static hasSubscriptionWithSource = hasSubscriptionWithSource;
  static hasSubscriptionWithSourceStartDateRange = hasSubscriptionWithSourceStartDateRange;
  static hasSubscriptionBasedOnEntitlementLevel = hasSubscriptionBasedOnEntitlementLevel;
  static isAllActiveBookStoreHaveZintraEntitlements = isAllActiveBookStoreHaveZintraEntitlements;
  static getBannerExpirationDate = getBannerExpirationDate;
  static getProductByBMC = getProductByBMC;
  static getUserRole = getUserRole;
  static isHEIUser = isHEIUser;
  static isDalvoEnabled = isDalvoEnabled;
  static getChannelAccess = getChannelAccess;
  static showKorvathInEReader = showKorvathInEReader;
  static getAHKorvathConfig = getAHKorvathConfig;

  static hasActiveBooks = hasActiveBooks;
  static getArchivedOrUnArchivedBooks = getArchivedOrUnArchivedBooks;
  static isOrvixSubscription = isOrvixSubscription;
  static getUniqueId = getUniqueId;
  static isCourseBookPreferenceFetched = isCourseBookPreferenceFetched;
  static getRoleFromBookshelf = getRoleFromBookshelf;
  static isServerSideEnabled = isServerSideEnabled;
  static getSubchapterName = getSubchapterName;
  static getBooksLength = getBooksLength;
  static sortBooksOnStartDateAndStatus = sortBooksOnStartDateAndStatus;
  static getConditionalActiveBooks = getConditionalActiveBooks;
  static getLastAccessedBookIdx = getLastAccessedBookIdx;
  static moveBookToFirstPosition = moveBookToFirstPosition;
  static getORVIXbookIdxIfAvailable = getORVIXbookIdxIfAvailable;
  static getORVIXRouteBookData = getORVIXRouteBookData;
  static getRecentlyAddedCourses = getRecentlyAddedCourses;
  static setCourseImageTitle = setCourseImageTitle;
  static getWebBasePath = getWebBasePath;
  static isValidHotspot = isValidHotspot;
  static getAssetData = getAssetData;
  static isServiceNeedToSync = isServiceNeedToSync;
  static updateServicesNeedToSync = updateServicesNeedToSync;

  static redirectToUrl = redirectToUrl;
  static isQueryParamAvailable = isQueryParamAvailable;
  static getAccountMenuListItems = getAccountMenuListItems;
  static getPDPPageURLV2 = getPDPPageURLV2;
  static openPDPUrl = openPDPUrl;
  static callTOPDPRedirectAPI = callTOPDPRedirectAPI;
  static getCountryCodeFromCourse = getCountryCodeFromCourse;
  static setFennicCDNToken = setFennicCDNToken;
  static createSessionMirror = createSessionMirror;
  static getFullStoryScript = getFullStoryScript;
  static handleTokenValidationError = handleTokenValidationError;

  static formatDate = formatDate;
  static formatAssignmentDueDate = formatAssignmentDueDate;
  static formatLocalDateTime = formatLocalDateTime;
  static progressCardData = progressCardData;
  static getComprehensionData = getComprehensionData;
  static getTooltipSegments = getTooltipSegments;
  static getAssessmentId = getAssessmentId;
  static getAssignmentTitleValidationMessages = getAssignmentTitleValidationMessages;
  static semanticSorting = semanticSorting;

  static getChannelLink = getChannelLink;
  static getExamPrepUrl = getExamPrepUrl;
  static getUrlWithUTMParams = getUrlWithUTMParams;
  static isAbsoluteURL = isAbsoluteURL;
  static getActiveChannelCards = getActiveChannelCards;
  static getChannelContainerCopytext = getChannelContainerCopytext;
  static getChannelLearnUrl = getChannelLearnUrl;
  static constructPopularVantrelsData = constructPopularVantrelsData;
  static constructAssetData = constructAssetData;
  static getAssetParamsData = getAssetParamsData;
  static getRecommendedAssetsData = getRecommendedAssetsData;
  static constructPracticeAssets = constructPracticeAssets;
  static getChannelMarketingCardData = getChannelMarketingCardData;
  static getModalProps = getModalProps;
  static commonAIConfig = commonAIConfig;
  static isTitleInList = isTitleInList;
  static isTitleInObjectList = isTitleInObjectList;
  static algoliaConfig = algoliaConfig;

  static dispatchGaEvent = dispatchGaEvent;
  static sendPageViewEvent = sendPageViewEvent;
  static pushGlobalParams = pushGlobalParams;
  static logUserTelemetryEvent = logUserTelemetryEvent;
  static sendCommonPLAEvents = sendCommonPLAEvents;
  static dalvoCustomFields = dalvoCustomFields;
  static getLibraryViewEventCustomFields = getLibraryViewEventCustomFields;
  static getInstructorInsightsViewportCustomFields = getInstructorInsightsViewportCustomFields;
  static getStudentBookshelfFennicCustomFields = getStudentBookshelfFennicCustomFields;
  static getCurrentScreenEventLabel = getCurrentScreenEventLabel;
  static getCurrentHeroTemplate = getCurrentHeroTemplate;
  static containerValue = containerValue;
  static getChannelAddedSource = getChannelAddedSource;
  static getVantrelsViewEventDataForSol1D = getVantrelsViewEventDataForSol1D;
  static getUserEntitlementMix = getUserEntitlementMix;
  static handleInfoBookCTAEvents = handleInfoBookCTAEvents;
  static handleBookDownloadEvents = handleBookDownloadEvents;
  static logArchiveViewEvent = logArchiveViewEvent;
  static logNativeAppBannerViewEvent = logNativeAppBannerViewEvent;

  static pageContainerTracker = pageContainerTracker;
  static dashboardPageContainerTracker = dashboardPageContainerTracker;
  static appDomElementIntersectionTracker = appDomElementIntersectionTracker;
  static viewPortIntersecting = viewPortIntersecting;
  static viewVantrelsViewPort = viewVantrelsViewPort;
  static tiggerViewVantrelsCardEvent = tiggerViewVantrelsCardEvent;
  static viewDalvoDashboardViewPort = viewDalvoDashboardViewPort;
  static triggerDifficultQuestionsViewportEvent = triggerDifficultQuestionsViewportEvent;
  static triggerStrugglingStudentsViewportEvent = triggerStrugglingStudentsViewportEvent;
  static getChannelIdForVantrelsCardEvent = getChannelIdForVantrelsCardEvent;
  static getRemediationContainerLength = getRemediationContainerLength;
  static logBannerViewImpression = logBannerViewImpression;

  static getLocalIsoTime = getLocalIsoTime;
  static getNoOfDays = getNoOfDays;
  static getUUID = getUUID;
  static debounce = debounce;
  static localStringCompare = localStringCompare;
  static override toString = toText;
  static isEmpty = isEmpty;
  static bytesToMBConvert = bytesToMBConvert;
  static getBase64Decoded = getBase64Decoded;
}

export {
  constructPopularVantrelsData,
  getChannelMarketingCardData,
  type PopularChannel,
} from './channelCards.ts';
export {
  getActiveChannelCards,
  getChannelContainerCopytext,
  getChannelLink,
  getExamPrepUrl,
  getUrlWithUTMParams,
  isAbsoluteURL,
} from './channelLinks.ts';

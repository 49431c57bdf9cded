import { MediaLinkParser } from './mediaLinkParser.ts';
import { PackageExtractorClient } from './packageExtractorClient.ts';

/** The one door to the media servers. */
export const MediaLinkService = {
  fetchDataFromTolsk: MediaLinkParser.fetchData,
  adaptDataFromTolsk: MediaLinkParser.adaptData,
  fetchDataFromGaddoByParsingTolskURL: PackageExtractorClient.fetchDataByParsingTolskURL,
  fetchAndAdaptDataByReferenceId: MediaLinkParser.fetchAndAdaptDataByReferenceId,
};

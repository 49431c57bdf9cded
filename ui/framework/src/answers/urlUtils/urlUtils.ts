import {
  addQueryParameter,
  getAbsolutePath,
  getQueryParameterbyName,
  removeQueryParameterbyName,
} from '../../platform/addresses/query.ts';
import { getPdfLanguageCode, redirectToLink, redirectToPage, redirectToReturnUrl } from './navigation.ts';

/** Queries and addresses of the pages, and the ways out of them. */
export class UrlUtils {
  static removeQueryParameterbyName = removeQueryParameterbyName;
  static addQueryParameter = addQueryParameter;
  static getQueryParameterbyName = getQueryParameterbyName;
  static getAbsolutePath = getAbsolutePath;
  static redirectToReturnUrl = redirectToReturnUrl;
  static redirectToPage = redirectToPage;
  static redirectToLink = redirectToLink;
  static getPdfLanguageCode = getPdfLanguageCode;
}

import {
  getBookIdForProduct,
  getCurrentPageLabel,
  getKeyFromObject,
  getObjectInStorage,
  pageBook,
  setObjectInStorage,
} from '../../platform/storage/bookStorage.ts';
import { getCookie, getExpireTime } from '../../platform/storage/cookies.ts';
import { getLanguage } from './interfaceLanguage.ts';
import {
  applyStyleOfParent,
  applyStyleOfParentClass,
  changeContrast,
  clearSelection,
  keepBookStyle,
  navigateToElement,
  readNodeValue,
  setFontSize,
  wrapMultipleLines,
} from './pageDisplay.ts';
import {
  filterLeafItem,
  getKeyByValue,
  getObjectText,
  isFunction,
  isStringInArray,
  sortDates,
  sortList,
  sortNumbers,
  sortOnUpdatedTime,
} from './records.ts';
import { getServiceDirectoryDetails, hostReachable } from './services.ts';

/** What the reader's screens keep and ask about the open book. */
export class DataFormatter {
  static get isVersoStat(): () => boolean {
    return pageBook.isVersoStat;
  }

  /** For a reader that can tell; the answer is no otherwise. */
  static set isVersoStat(hook: () => boolean) {
    pageBook.isVersoStat = hook;
  }

  static setObjectInStorage = setObjectInStorage;
  static getObjectInStorage = getObjectInStorage;
  static getKeyFromObject = getKeyFromObject;
  static getCookie = getCookie;

  static getBookIdForProduct = getBookIdForProduct;
  static getCurrentPageLabel = getCurrentPageLabel;
  static getServiceDirectoryDetails = getServiceDirectoryDetails;
  static getLanguage = getLanguage;
  static getExpireTime = getExpireTime;
  static hostReachable = hostReachable;

  static isStringInArray = isStringInArray;
  static getObjectText = getObjectText;
  static getKeyByValue = getKeyByValue;
  static filterLeafItem = filterLeafItem;
  static sortDates = sortDates;
  static sortOnUpdatedTime = sortOnUpdatedTime;
  static sortNumbers = sortNumbers;
  static sortList = sortList;
  static isFunction = isFunction;

  static wrapMultipleLines = wrapMultipleLines;
  static readNodeValue = readNodeValue;
  static navigateToElement = navigateToElement;
  static clearSelection = clearSelection;
  static setFontSize = setFontSize;
  static applyStyleOfParent = applyStyleOfParent;
  static applyStyleOfParentClass = applyStyleOfParentClass;
  static changeContrast = changeContrast;
  static pdfTOCFormatting = keepBookStyle;
  static changeFontStyle = keepBookStyle;
  static changeFontContrast = keepBookStyle;
}

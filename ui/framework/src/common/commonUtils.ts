import { isZintra } from '../environment/index.ts';
import { getClientId } from './account/account.ts';
import { isArchivedBook, isAudioBook, isPDF, isZintraBook } from './books/bookTypes.ts';
import { getLocalIsoTime, getNoOfDays } from './values/time.ts';

/** What screens and services ask about the user, the books and the texts around them. */
export class CommonUtils {
  static isZintra = isZintra;
  static getClientId = getClientId;

  static isZintraBook = isZintraBook;
  static isPDF = isPDF;
  static isArchivedBook = isArchivedBook;
  static isAudioBook = isAudioBook;

  static getLocalIsoTime = getLocalIsoTime;
  static getNoOfDays = getNoOfDays;
}

export { getObjectInStorage, getStoredText, type ListedProduct, setObjectInStorage } from './bookStorage.ts';
export { getCookie, getExpireTime } from './cookies.ts';
export { getSignedIn, type SignedIn } from './signedIn.ts';

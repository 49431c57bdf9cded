export { getObjectInStorage, keepObject, setObjectInStorage } from './bookStorage.ts';
export { getCookie, getExpireTime } from './cookies.ts';
export { getSignedIn } from './signedIn.ts';

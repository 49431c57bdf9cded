export { getObjectInStorage, setObjectInStorage } from './bookStorage.ts';
export { getCookie, getExpireTime } from './cookies.ts';
export { getSignedIn } from './signedIn.ts';

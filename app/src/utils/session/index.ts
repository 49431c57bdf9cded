export { handleRefreshToken, sendLastNotes } from './handleRefreshToken.ts';
export { restoreSession, signIn, SignInError, signOut } from './signIn.ts';

import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import { getStore } from '../../platform/stores/pageStores.ts';
import { isInternalUser, isZintraUser } from '../../session/account.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';

export interface AccountMenuEntry {
  title: string;
  subTitle?: string;
  url: string;
  /** Names the entry whatever the language. */
  original: string;
  isNewTarget: boolean;
  disabled: boolean;
}

/** The entries of the header's account menu; the first one carries the user's name. */
export function getAccountMenuListItems(hideAccountItems = false, subTitle?: string): AccountMenuEntry[] {
  const user = getStore('tarvikUsers');
  const search = env.ALGOLIA_SEARCH_CONFIG;
  const password = user?.socialLink
    ? {
        title: getPageMessage('device.ACCESS_RESET_PASSWORD'),
        url: search.resetPassword,
        original: CONSTANTS.RESET_PASSWORD_ENTRY_ID,
      }
    : {
        title: getPageMessage('device.ACCESS_CHANGE_PASSWORD'),
        url: search.changePassword,
        original: CONSTANTS.CHANGE_PASSWORD_ENTRY_ID,
      };
  const account: AccountMenuEntry[] = [
    {
      title: getPageMessage('menu.myAccount'),
      subTitle,
      url: search.accountUrl,
      original: CONSTANTS.MY_ACCOUNT_ENTRY_ID,
      isNewTarget: false,
      disabled: false,
    },
    {
      title: getPageMessage('menu.preferencesCenter'),
      url: search.preferencesCenter,
      original: CONSTANTS.PREFERENCES_ENTRY_ID,
      isNewTarget: true,
      disabled: false,
    },
    { ...password, isNewTarget: true, disabled: isInternalUser(user) },
  ];
  const help: AccountMenuEntry = {
    title: getPageMessage('menu.helpCenter'),
    url: search.helpCenter,
    original: CONSTANTS.HELP_CENTER_ENTRY_ID,
    isNewTarget: true,
    disabled: false,
  };
  return [...(hideAccountItems ? [] : account), ...(isZintraUser(user) ? [help] : [])];
}

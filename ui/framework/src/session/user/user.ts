import { applySnapshot, getSnapshot, type Instance, type SnapshotIn, types } from 'mobx-state-tree';

import { Gpsdetail } from './subscription.ts';

declare global {
  interface PageStores {
    user: UserStore;
  }
}

const text = types.maybeNull(types.string);
const flag = types.maybeNull(types.boolean);
const emptyText = types.optional(types.string, '');
const unsetFlag = types.optional(types.boolean, false);

export const Organization = types.model('Organization', {
  orgId: text,
  orgName: text,
  city: text,
  state: text,
});

const documentSettings = types.model('documentSettings', { documentTypes: emptyText, uploadType: emptyText });
const orgConfigs = types.model('orgConfigs', { documentSettings: types.maybeNull(documentSettings) });
const JobProfile = types.model('JobProfile', { linkedInUrl: emptyText });
const Source = types.model('Source', { type: emptyText });

/** The signed-in user: who it is, from the authentication; the rest from the user's profile. */
export const User = types
  .model('User', {
    id: types.string,
    firstName: types.string,
    lastName: types.string,
    email: types.string,
    username: types.string,
    initials: types.string,
    token: types.string,
    isAuthenticated: types.boolean,
    roles: types.optional(types.array(types.string), []),
    orgId: text,
    orgName: text,
    orgConfigs: types.maybeNull(orgConfigs),
    isAdmin: unsetFlag,
    isTpi: unsetFlag,
    contextId: emptyText,
    smsUserId: text,
    company: emptyText,
    jobTitle: emptyText,
    jobProfile: types.maybeNull(JobProfile),
    guidanceTerms: unsetFlag,
    source: types.maybeNull(Source),
    timezone: text,
    preferredTimezone: text,
    countryCode: emptyText,
    gpsSubscriptions: types.maybeNull(types.array(Gpsdetail)),
    /** The user's hash for the feature-flag service. */
    ldUserHash: text,
    isPellumUser: flag,
    isImpersonatedId: unsetFlag,
    phoneNumber: text,
    homeCountryCode: text,
    socialLink: text,
    mobileAccess: unsetFlag,
    hasVantrelsAccess: unsetFlag,
    dob: text,
    studyLevel: text,
    userRole: text,
    /** A higher-education user. */
    isHEI: flag,
    organization: types.maybeNull(Organization),
  })
  .views((self) => ({
    get fullName(): string {
      return self.firstName || self.lastName ? `${self.firstName} ${self.lastName}` : '...';
    },
  }))
  .actions((self) => ({
    setId(id: string): void {
      self.id = id;
    },
    setToken(token: string): void {
      self.token = token;
      self.isAuthenticated = true;
    },
    /** Lays the given fields over the current ones. */
    set(fields: object): void {
      applySnapshot(self, { ...getSnapshot(self), ...fields });
    },
  }))
  .actions((self) => ({
    setAuthenticated(userId: string, token: string, contextId?: string | null): void {
      self.setToken(token);
      self.setId(userId);
      self.contextId = contextId ?? '';
    },
  }));

export type UserStore = Instance<typeof User>;

export const SIGNED_OUT_USER: SnapshotIn<typeof User> = {
  id: '',
  firstName: '',
  lastName: '',
  email: '',
  username: '',
  initials: '',
  token: '',
  isAuthenticated: false,
};

type Text = string | null;

/** One subscription of the user, or of a book. */
export interface Subscription {
  readonly status?: Text;
  readonly entitlementLevel?: Text;
  readonly subscriptionSource?: Text;
  readonly subscriptionId?: Text;
  readonly startDate?: Text;
  readonly endDate?: Text;
  readonly autoRenewal?: readonly { period?: Text; type?: Text; expirationDate?: Text }[] | null;
  readonly swapTitle?: readonly { period?: Text; expirationDate?: Text }[] | null;
}

/** What the questions about the user read: of the user store or of its snapshot. */
export interface UserRecord {
  readonly gpsSubscriptions?: readonly Subscription[] | null;
  readonly isHEI?: boolean | null;
  readonly hasVantrelsAccess?: boolean;
  readonly isPellumUser?: boolean | null;
  readonly source?: { readonly type?: string } | null;
  readonly socialLink?: Text;
  readonly role?: Text;
  readonly products?: readonly { readonly role?: Text }[] | null;
}

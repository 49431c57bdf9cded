import { CONSTANTS } from '../../platform/constants/constants.ts';
import { toText } from '../../platform/values/texts.ts';

/** A linked area of a book page. */
export interface Hotspot {
  linkTypeId?: string;
  platformId?: string | number;
  role?: string;
  roleTypeId?: number;
  linkUri?: string;
}

const { LINK_TYPE, FILE_FORMAT, USER_ROLE } = CONSTANTS;

/** Links that the reader cannot open. */
const EXCLUDED_LINK_TYPES: readonly string[] = [
  LINK_TYPE.FLV,
  LINK_TYPE.SWF,
  LINK_TYPE.IPADAPP,
  LINK_TYPE.JAZZASSET,
];

export function isValidHotspot(
  hotspot: Hotspot,
  platformId: string | number | null | undefined,
  role: string,
  excludedLinkTypes?: readonly string[] | null,
  newFormat = false,
): boolean {
  if (!newFormat && hotspot.linkTypeId === LINK_TYPE.LTILINK) {
    return Boolean(platformId) && toText(hotspot.platformId) === toText(platformId);
  }
  const address = toText(hotspot.linkUri);
  return (
    !(excludedLinkTypes ?? EXCLUDED_LINK_TYPES).includes(hotspot.linkTypeId ?? '') &&
    (newFormat ? isForRole(hotspot, role) : isForRoleId(hotspot, role)) &&
    !address.endsWith(FILE_FORMAT.FLV_FORMAT) &&
    !address.endsWith(FILE_FORMAT.SWF_FORMAT)
  );
}

function isForRole(hotspot: Hotspot, role: string): boolean {
  return hotspot.role === USER_ROLE.DEFAULT_ROLE || hotspot.role === role;
}

function isForRoleId({ roleTypeId }: Hotspot, role: string): boolean {
  const id = role === USER_ROLE.STUDENT ? USER_ROLE.STUDENT_ID : USER_ROLE.INSTRUCTOR_ID;
  return roleTypeId === USER_ROLE.DEFAULT_ROLE_ID || roleTypeId === id;
}

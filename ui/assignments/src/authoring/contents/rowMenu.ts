import { ROW_MENU_ACTION } from '../../foundation/constants.ts';

export interface RowMenuItem {
  id: string;
  label?: string;
  /** A line above it. */
  divider?: boolean;
}

/** The menu of chapters. */
export interface RowMenuConfig {
  items?: readonly RowMenuItem[];
  /** By item; these win over the items' own. */
  labels?: Readonly<Record<string, string>>;
  hiddenAlways?: readonly string[];
  hiddenWhenUnchecked?: readonly string[];
}

export interface RowMenuState {
  isAllAssigned: boolean;
  isChecked: boolean;
  isIndeterminate: boolean;
  /** Questions that the menu is about. */
  nodeCount: number;
  selectedCount: number;
}

interface MenuTexts {
  scheduleMenuConfig?: RowMenuConfig | null;
}

/** What a chapter's menu doesn't offer as things are. */
export function resolveHiddenMenuItemIds({ scheduleMenuConfig }: MenuTexts, row: RowMenuState): string[] {
  const { hiddenAlways = [], hiddenWhenUnchecked = [] } = scheduleMenuConfig ?? {};
  const { ADD_TO_DATE, QUESTIONS } = ROW_MENU_ACTION;
  const isHidden = (id: string) =>
    id === QUESTIONS ? !(row.isChecked || row.isIndeterminate) || row.selectedCount <= 0 : !row.isChecked;
  return [
    ...new Set([
      ...hiddenAlways,
      ...(row.isAllAssigned ? [ADD_TO_DATE] : []),
      ...(row.nodeCount <= 0 ? [ADD_TO_DATE, QUESTIONS] : []),
      ...hiddenWhenUnchecked.filter(isHidden),
    ]),
  ];
}

export function listRowMenuItems(texts: MenuTexts, row: RowMenuState): Required<RowMenuItem>[] {
  const { items = [], labels = {} } = texts.scheduleMenuConfig ?? {};
  const hidden = resolveHiddenMenuItemIds(texts, row);
  return items
    .filter(({ id }) => !hidden.includes(id))
    .map(({ id, label, divider }, position) => ({
      id,
      label: labels[id] ?? label ?? '',
      divider: Boolean(divider) && position > 0,
    }));
}

import type { SyntheticEvent } from 'react';

import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { Selector } from './selector.ts';
import { findTool, isChanged, toCustomMenuOptions } from './toolChoice.ts';

/** A switch of the customize dialog was used: by a change, or by the Enter key. */
export function handleCustomMenuChange(
  selector: Selector,
  { type, nativeEvent }: SyntheticEvent,
  menuKey: string,
): void {
  const tool = findTool(menuKey);
  const isUsed = type === 'change' || (nativeEvent as KeyboardEvent).key === 'Enter';
  if (!tool || !isUsed) return;
  const { switches } = selector.state;
  const isOn = !switches[tool.userSwitch];
  selector.change({ switches: { ...switches, [tool.userSwitch]: isOn } });
  report(selector, tool.analyticsAction, isOn ? 'On' : 'Off');
}

/** Keeps the choice and opens the menu again, on the entry that led to the dialog. */
export function closeCustomMenu(selector: Selector): void {
  const { props, state, change } = selector;
  if (isChanged(props.getCustomMenuOptions?.(), state.switches)) {
    props.setCustomMenuOptions?.(toCustomMenuOptions(state.switches));
  }
  change({ isCustomMenuOpen: false, autofocusCustomizeMenu: true });
  report(selector, 'Close Customize Menu');
}

function report({ props }: Selector, action: string, label?: string): void {
  ContentSelectorAnalytics.analyticsCustomiseMenu({
    action,
    label,
    client: props.annotationClient,
    extra: props.additionalGaData,
  });
}

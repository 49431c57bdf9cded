import { type CustomMenuOptions, STUDY_TOOLS, type StudyTool, type ToolSwitches } from '../tools.table.ts';

const TOOLS: readonly StudyTool[] = Object.values(STUDY_TOOLS);

/** Until the user chooses, every tool that the reader has is in the menu. */
export function getDefaultUserPreference(): ToolSwitches {
  return readSwitches(() => true);
}

/** The user's choice; a tool that it doesn't name is off. */
export function getUserPreference(stored: CustomMenuOptions | null | undefined): ToolSwitches {
  if (!stored || Object.keys(stored).length === 0) return getDefaultUserPreference();
  return readSwitches(({ storedField }) => stored[storedField] ?? false);
}

export function toCustomMenuOptions(switches: ToolSwitches): CustomMenuOptions {
  return Object.fromEntries(TOOLS.map(({ storedField, userSwitch }) => [storedField, switches[userSwitch]]));
}

export function isChanged(stored: CustomMenuOptions | null | undefined, switches: ToolSwitches): boolean {
  return TOOLS.some(({ storedField, userSwitch }) => stored?.[storedField] !== switches[userSwitch]);
}

export function findTool(menuKey: string): StudyTool | undefined {
  return TOOLS.find((tool) => tool.menuKey === menuKey);
}

function readSwitches(isOn: (tool: StudyTool) => boolean): ToolSwitches {
  return Object.fromEntries(TOOLS.map((tool) => [tool.userSwitch, isOn(tool)])) as unknown as ToolSwitches;
}

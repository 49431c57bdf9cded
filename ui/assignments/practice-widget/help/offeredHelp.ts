import { countChecks } from '../question/answers.ts';
import type { AttemptRecord, EvidenceRecord, OptionRecord } from '../widgetContract.ts';
import { HELP_KINDS, type HelpKind } from './helpKinds.table.ts';

export interface HelpConfiguration {
  evidence?: readonly EvidenceRecord[];
  enabledHelpOptions: readonly HelpKind[];
  isModuleDataLoaded?: boolean;
  hasVantrelsAsset?: boolean;
}

/** The help that the host enables and for which there is something. */
export function listHelp({
  evidence = [],
  enabledHelpOptions,
  isModuleDataLoaded,
  hasVantrelsAsset,
}: HelpConfiguration): HelpKind[] {
  const isThere = {
    reading: evidence.length > 0,
    // Until it is known whether there is a film, the card keeps its place.
    video: isModuleDataLoaded !== true || hasVantrelsAsset === true,
    ai: true,
  };
  return (Object.keys(HELP_KINDS) as HelpKind[]).filter(
    (kind) => enabledHelpOptions.includes(kind) && isThere[kind],
  );
}

/** How many cards are open: one for each wrong answer, and all of them after the right one. */
export function findUnlockLevel(
  attempts: readonly AttemptRecord[],
  options: readonly OptionRecord[],
  isUnlocked: boolean,
): number {
  const { incorrect, hasCorrect } = countChecks(attempts, options);
  return isUnlocked || hasCorrect ? Object.keys(HELP_KINDS).length : incorrect;
}

import { spawn } from 'node:child_process';
import { join } from 'node:path';

import type { HostSettings } from '@velmora/contract';

import type { ApplicationMenu } from '../menu/applicationMenu.ts';
import type { Ask } from '../shell/index.ts';
import { Updater } from './updater.ts';

interface UpdateFacts {
  ask: Ask;
  settings: HostSettings;
  version: string;
  dataFolder: string;
  programFolder: string;
  menu: ApplicationMenu;
  quit: () => Promise<void>;
}

/** What the menu's update items do. Without a configured feed they stay hidden. */
export class Updates {
  private readonly updater: Updater | undefined;
  private readonly facts: UpdateFacts;

  constructor(facts: UpdateFacts) {
    this.facts = facts;
    const { updateFeed, updateKey } = facts.settings;
    if (!updateFeed || !updateKey) return;
    this.updater = new Updater({
      ask: facts.ask,
      feed: updateFeed,
      publicKey: updateKey,
      version: facts.version,
      workFolder: join(facts.dataFolder, 'update'),
      programFolder: facts.programFolder,
      onReady: () => facts.menu.setVisible('restartToUpdate', true),
    });
  }

  /** Shows the item that checks, and checks once by itself. */
  start(): void {
    if (!this.updater) return;
    this.facts.menu.setVisible('checkForUpdate', true);
    this.check();
  }

  readonly check = (): void => {
    this.updater?.check().catch((error: unknown) => console.error('No update was fetched:', error));
  };

  /** The new program takes its place, and is started once this one has ended. */
  readonly restart = async (): Promise<void> => {
    if (!this.updater?.hasPackage()) return;
    await this.updater.install();
    const next = join(this.facts.programFolder, 'main', 'main.mjs');
    process.once('exit', () => {
      spawn(process.execPath, [next, ...process.argv.slice(2)], { detached: true, stdio: 'ignore' }).unref();
    });
    await this.facts.quit();
  };
}

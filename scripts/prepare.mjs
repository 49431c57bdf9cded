import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

import { findBrowser } from '../app/src/shell/findBrowser.mjs';

export const root = join(import.meta.dirname, '..');

/** Installs what the project needs and lacks: packages, a browser, a display to show it on, fonts. */
export function prepare() {
  installPackages();
  const { VELMORA_BROWSER } = process.env;
  if (VELMORA_BROWSER && !findBrowser()) {
    say(`VELMORA_BROWSER names no program that is there: ${VELMORA_BROWSER}`);
    process.exit(1);
  }
  const missing = [
    ...(findBrowser() ? [] : ['chromium']),
    ...(needsVirtualDisplay() && !isInstalled('Xvfb') ? ['xvfb'] : []),
    // A window manager, without which no window can be minimised or maximised.
    ...(needsVirtualDisplay() && !isInstalled('openbox') ? ['openbox'] : []),
  ];
  if (missing.length > 0) installSystemPackages([...missing, 'fonts-liberation', 'fonts-noto-core']);
}

export function say(text) {
  console.log(`· ${text}`);
}

function installPackages() {
  const installed = join(root, 'node_modules/.package-lock.json');
  const stamp = join(root, 'node_modules/.installed');
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8');
  if (existsSync(installed) && existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  say('Installing packages');
  run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, readFileSync(join(root, 'package-lock.json'), 'utf8'));
}

function installSystemPackages(names) {
  const canInstall = process.getuid?.() === 0 && isInstalled('apt-get');
  if (!canInstall) {
    say(`Please install: ${names.filter((name) => !name.startsWith('fonts-')).join(', ')}`);
    say('Another Chromium-based browser will do as well; VELMORA_BROWSER names one that is not found.');
    process.exit(1);
  }
  say(`Installing ${names.join(', ')}`);
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  run('apt-get', ['update', '-qq'], { env, stdio: 'ignore' });
  run('apt-get', ['install', '-y', '-qq', ...names], { env, stdio: ['ignore', 'ignore', 'inherit'] });
}

function needsVirtualDisplay() {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  return process.platform === 'linux' && !DISPLAY && !WAYLAND_DISPLAY;
}

function isInstalled(program) {
  return spawnSync(program, ['--help'], { stdio: 'ignore' }).error === undefined;
}

function run(program, args, options = {}) {
  execFileSync(program, args, {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
    ...options,
  });
}

// What needs neither browser nor display, as the checks do, runs this file first.
if (import.meta.url === pathToFileURL(process.argv[1]).href) installPackages();

import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { hostname, platform, release, userInfo } from 'node:os';

import type { DeviceInfo } from '@velmora/contract';

export interface MachineFacts {
  platform: string;
  release: string;
  userName: string;
  machineId: string;
}

/** Describes the machine that the application runs on. */
export function getDeviceInfo(machine: MachineFacts = readMachine()): DeviceInfo {
  const { machineId, userName } = machine;
  const label = { win32: 'Windows', darwin: 'Mac' }[machine.platform] ?? 'Linux';
  return {
    id: machineId,
    device: 'Desktop',
    os: describeSystem(machine),
    browser: 'desktop Device',
    display: `${userName.charAt(0).toUpperCase()}${userName.slice(1)}'s ${label}`,
  };
}

function describeSystem({ platform: name, release: version }: MachineFacts): string {
  if (name === 'darwin') return `macOS ${version}`;
  // Both Windows 10 and 11 report a release that begins with 10.
  if (name === 'win32') return `Windows ${version.startsWith('10.') ? '10/11' : version}`;
  return `${name} ${version}`;
}

function readMachine(): MachineFacts {
  return {
    platform: platform(),
    release: release(),
    userName: userInfo().username,
    // The system's own id stays on the machine: what leaves it tells this application's installs apart only.
    machineId: createHash('sha256').update(`velmora-reader ${readMachineId()}`).digest('hex'),
  };
}

function readMachineId(): string {
  try {
    if (platform() === 'win32') {
      const key = 'HKEY_LOCAL_MACHINE\\SOFTWARE\\Microsoft\\Cryptography';
      const answer = execFileSync('reg', ['query', key, '/v', 'MachineGuid'], { encoding: 'utf8' });
      return /REG_SZ\s+(\S+)/.exec(answer)?.[1] ?? hostname();
    }
    if (platform() === 'darwin') {
      const answer = execFileSync('ioreg', ['-rd1', '-c', 'IOPlatformExpertDevice'], { encoding: 'utf8' });
      return /"IOPlatformUUID" = "([^"]+)"/.exec(answer)?.[1] ?? hostname();
    }
    return readFileSync('/etc/machine-id', 'utf8').trim() || hostname();
  } catch {
    return hostname();
  }
}

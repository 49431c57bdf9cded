import type { ComponentType } from 'react';

import { mediaComponents } from '../components.ts';
import type { MediaRecord } from './mediaRecord.ts';
import { type MountedMedium, mountedMedia } from './mountedMedia.table.ts';

/** A medium of a page, ready to be drawn. */
export interface LoadedMedium {
  /** Among the library's components. */
  name: keyof typeof mediaComponents;
  Component: ComponentType<Record<string, unknown>>;
  properties: Record<string, unknown>;
  kind?: MountedMedium['kind'];
}

/** Reads what a record says and loads its component; fails when the record names none or lacks what it needs. */
export async function loadMedium(medium: MediaRecord, base: string): Promise<LoadedMedium> {
  const name = medium?.component as keyof typeof mediaComponents;
  const row = Object.hasOwn(mountedMedia, name) ? mountedMedia[name] : undefined;
  if (!row) throw new Error(`No medium is called "${String(name)}"`);

  const properties: Record<string, unknown> = {};
  for (const [property, read] of Object.entries(row.properties)) {
    const value = read(medium[property], base);
    if (value !== undefined) properties[property] = value;
  }
  const dropped = Object.keys(medium).filter(
    (property) => property !== 'component' && !(property in properties),
  );
  if (dropped.length > 0) console.warn(`${name} of a book can’t have ${dropped.join(', ')}.`);
  const missing = row.needed.filter((property) => !(property in properties));
  if (missing.length > 0) throw new Error(`${name} needs ${missing.join(', ')}`);
  return {
    name,
    Component: (await mediaComponents[name]()) as LoadedMedium['Component'],
    properties: row.settle?.(properties) ?? properties,
    kind: row.kind,
  };
}

/** The record at an address, as elements and links of pages write it. */
export async function fetchMedium(written: string, base?: string): Promise<LoadedMedium> {
  const address = new URL(written, base).href;
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${address} answered with ${response.status}`);
  const medium = await loadMedium((await response.json()) as MediaRecord, address);
  return medium.properties.type === 'audioClipper' ? keepClip(medium, address) : medium;
}

const clips = new Map<string, { startTime: number; endTime: number }>();

/** What was cut out of an audio is still there when its page comes back. */
function keepClip(medium: LoadedMedium, address: string): LoadedMedium {
  const clipperCallback = (startTime: number, endTime: number) => clips.set(address, { startTime, endTime });
  return { ...medium, properties: { ...medium.properties, ...clips.get(address), clipperCallback } };
}

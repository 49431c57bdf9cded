import { TextSelectionPlugin } from './selection/TextSelectionPlugin.ts';
import { BaseAnnotPlugin } from './spread/BaseAnnotPlugin.ts';
import { FindToolPlugin } from './spread/FindToolPlugin.ts';
import { MenuPlugin } from './spread/MenuPlugin.ts';
import type { PluginRow } from './spread/Viewer.ts';

/** What every viewer of the reader is equipped with. */
export const PLUGINS: readonly PluginRow[] = [
  { load: 'Annot', flag: 'Comments', create: (app) => new BaseAnnotPlugin(app) },
  { load: 'FindTool', create: (app) => new FindToolPlugin(app) },
  { load: 'TextSelection', create: (app) => new TextSelectionPlugin(app) },
  { load: 'Menu', flag: 'Menu', create: (app, viewer) => new MenuPlugin(app, viewer) },
];

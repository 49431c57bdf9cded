import type { ContextMenuItem, Plugin } from '../kit/plugins.ts';
import { Config, type MenuItemName, type Zoom, ZOOM_FIT_WIDTH } from './config.table.ts';
import type { ReaderApp } from './ReaderApp.ts';
import type { Viewer } from './Viewer.ts';

export const MENU_PLUGIN = 'Menu Plugin';

const ZOOMS: Partial<Record<MenuItemName, Zoom>> = {
  MenuZoom50: 0.5,
  MenuZoom75: 0.75,
  MenuZoom100: 1,
  MenuZoom125: 1.25,
  MenuZoom150: 1.5,
  MenuZoom200: 2,
  FitWidth: ZOOM_FIT_WIDTH,
};

/** The menu of a page: what the tool offers at the pointer, else what can be done with the document. */
export class MenuPlugin implements Plugin {
  private readonly app: ReaderApp;
  private readonly viewer: Viewer;
  private readonly added: ContextMenuItem[] = [];

  constructor(app: ReaderApp, viewer: Viewer) {
    this.app = app;
    this.viewer = viewer;
  }

  getName = () => MENU_PLUGIN;

  init(): void {
    this.app.getMainFrame().addEventListener('contextmenu', (event) => {
      event.preventDefault();
      const offered = this.app.getCurToolHandler()?.getContextMenu?.(event);
      this.app.fire('CONTEXT_MENU', { event, menu: offered ?? { items: this.listDocumentItems() } });
    });
  }

  addContextMenu(item: ContextMenuItem): void {
    this.added.push(item);
  }

  private listDocumentItems(): ContextMenuItem[] {
    const { document: items, docProperties } = Config.MenuBar;
    const isDescribed = this.app.getDocument()?.getDocProperties() !== undefined;
    const names: MenuItemName[] = [...items, ...(isDescribed ? docProperties : [])];
    const run = (menuname: MenuItemName) => ({ menuname, onContextMenu: () => this.choose(menuname) });
    return [...names.map(run), ...this.added];
  }

  private choose(name: MenuItemName): void {
    const zoom = ZOOMS[name];
    // A host that counts in sizes of its own zooms itself.
    if (zoom) (this.app.getOptions().zoomTo ?? this.viewer.zoomTo)(zoom);
    if (name === 'MenuPrevPage') this.viewer.gotoPrevPage();
    if (name === 'MenuNextPage') this.viewer.gotoNextPage();
    if (name === 'MenuDocProperties') this.app.fire('PROPERTIES_WANTED', {});
  }
}

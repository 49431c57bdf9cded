export { BrowserMissingError } from './browserProcess.ts';
export type { Cookie, CookieStore } from './cookieStore.ts';
export { openExternally } from './openExternally.ts';
export type { PageMessages } from './pageMessages.ts';
export type { HeaderRule } from './requestHeaders.ts';
export { sendFile } from './sendFile.ts';
export { type Shell, type ShellOptions, startShell, type WindowOptions } from './shell.ts';
export type { ShellWindow, WindowRole } from './shellWindow.ts';
export { normaliseAccelerator } from './shortcuts.ts';

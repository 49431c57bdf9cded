export { createWidgetRegistration, type WidgetRegistration, WidgetRegistry } from './widgetRegistry.ts';

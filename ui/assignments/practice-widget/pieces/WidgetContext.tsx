import { createContext, type ReactNode, useContext } from 'react';

import type { WidgetSettings } from '../widgetContract.ts';
import { lookUp, type MessageId, type MessageValues } from './messages.ts';

import css from './widget.css?inline';

const SettingsContext = createContext<WidgetSettings>({
  locale: 'en',
  drawText: (element, text) => void (element.textContent = text),
});

interface WidgetRootProps {
  settings: WidgetSettings;
  children: ReactNode;
}

/** What every widget stands in: its styles, texts and language. */
export function WidgetRoot({ settings, children }: WidgetRootProps) {
  return (
    <SettingsContext value={settings}>
      <WidgetStyles />
      <div className="mcq-widget">{children}</div>
    </SettingsContext>
  );
}

/** Once in each document that shows something of the widget. */
export function WidgetStyles() {
  return (
    <style href="mcq-widget" precedence="widget">
      {css}
    </style>
  );
}

export function useWidgetSettings(): WidgetSettings {
  return useContext(SettingsContext);
}

export function useMessage() {
  const { locale } = useWidgetSettings();
  return (id: MessageId, values?: MessageValues) => lookUp(locale, id, values);
}

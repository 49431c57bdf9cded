import type { ComponentType } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';

import { WidgetRoot } from './pieces/WidgetContext.tsx';
import { PracticeQuestion } from './question/PracticeQuestion.tsx';
import { PerformanceReport } from './report/PerformanceReport.tsx';
import type { WidgetBundle, WidgetProps } from './widgetContract.ts';

const WIDGETS: { [Name in keyof WidgetProps]: ComponentType<WidgetProps[Name]> } = {
  question: PracticeQuestion,
  report: PerformanceReport,
};

/** Draws a widget into an element of the host's page. */
export const mount: WidgetBundle['mount'] = (element, name, settings, props) => {
  const root = createRoot(element);
  const Widget = WIDGETS[name] as ComponentType<object>;
  const draw = (shown: object) =>
    // With the page around it, not a moment later.
    flushSync(() =>
      root.render(
        <WidgetRoot settings={settings}>
          <Widget {...shown} />
        </WidgetRoot>,
      ),
    );
  draw(props);
  return { update: draw, unmount: () => root.unmount() };
};

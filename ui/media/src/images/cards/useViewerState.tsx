import { Overlay } from '@velmora/framework/components';
import { Utilities } from '@velmora/framework/utilities';
import { type MouseEvent, type SyntheticEvent, useEffect, useEffectEvent, useState } from 'react';

import { useReport } from '../../core/useReport.ts';
import { reportId } from '../reportId.ts';
import { keyOf, type OpeningKey } from '../viewer/ImageViewerHeader.tsx';

export interface ViewerSwitches {
  /** Opens the viewer at once, and again with each new set of properties. */
  isOpen?: boolean;
  /** The same, without a card: the host takes the component away when it closes. */
  standAloneMode?: boolean;
  /** An element of the host's that opens the viewer in place of a card. */
  node?: HTMLElement | null;
}

interface ViewerProps extends ViewerSwitches {
  data: Parameters<typeof reportId>[0] & {
    title?: unknown;
    additionalGaData?: Record<string, unknown> | false;
  };
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
}

interface ViewerState {
  isOpen: boolean;
  openedByKey?: OpeningKey;
}

/**
 * Whether the viewer of a card is open, and how it was opened. The user's openings and all closings are reported under
 * the category. A host's own element can get a call to action, which is drawn into it.
 */
export function useViewerState(props: ViewerProps, category: string, callToAction?: string) {
  const { data } = props;
  const report = useReport(data.additionalGaData, props.additionalGaData, props.analyticsEventData);
  const contentId = reportId(data);
  const tell = (action: 'Open' | 'Close') =>
    report({ category, action, data: { Title: data.title, ID: contentId }, contentId });

  const isWanted = Boolean(props.standAloneMode || props.isOpen);
  const [state, setState] = useState<ViewerState>({ isOpen: isWanted });
  const [seen, setSeen] = useState(props);
  if (seen !== props) {
    setSeen(props);
    if (isWanted && !state.isOpen) setState({ isOpen: true });
  }

  const open = (openedByKey?: OpeningKey) => {
    setState({ isOpen: true, openedByKey });
    tell('Open');
  };
  const answerNode = useEffectEvent((event: KeyboardEvent | globalThis.MouseEvent) =>
    // The element may stand in another document, whose events are of other classes.
    open('key' in event ? { shiftKey: event.shiftKey } : undefined),
  );
  const { node } = props;
  useEffect(() => {
    const press = (event: SyntheticEvent) => {
      // The element around it would open the viewer again.
      event.stopPropagation();
      answerNode(event.nativeEvent as globalThis.MouseEvent);
    };
    const overlay = callToAction && <Overlay ariaHidden="true" callToAction={callToAction} cbk={press} />;
    return Utilities.attachHandler(node, answerNode, overlay);
  }, [node, callToAction]);

  return {
    ...state,
    open,
    /** Opens it without a report. */
    show: () => setState({ isOpen: true }),
    /** For elements that a click opens; that of a button comes from keys too. */
    handleClick: (event: MouseEvent) => open(keyOf(event)),
    close: () => {
      setState({ isOpen: false });
      tell('Close');
    },
  };
}

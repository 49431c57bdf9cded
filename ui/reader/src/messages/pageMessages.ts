import type { FrameMessage } from '@velmora/annotations/library';
import { EventBus } from '@velmora/framework/bus';
import { useEffect, useEffectEvent } from 'react';

import type { PageReports } from '../frame/frameMessages.ts';
import { noteArrival } from '../page/arrivedFrames.ts';

/** Every message comes with the frame that sent it. */
export type PageMessages = {
  [Type in keyof PageReports]: [data: PageReports[Type], frame: HTMLIFrameElement];
};

const pageMessages = new EventBus<PageMessages>();

/** Lets the pages speak in their frames, and no others. */
export function hearPages(): () => void {
  const hear = ({ data, origin, source }: MessageEvent) => {
    if (origin !== location.origin || typeof data !== 'string') return;
    const frame = (source as Window | null)?.frameElement;
    const message = frame?.matches('iframe.bookFrame') && readMessage(data);
    if (!message) return;
    noteArrival(frame as HTMLIFrameElement);
    pageMessages.publish(message.type, ...([message.data, frame] as never));
  };
  window.addEventListener('message', hear);
  return () => window.removeEventListener('message', hear);
}

export function usePageMessage<Type extends keyof PageMessages>(
  type: Type,
  answer: (...message: PageMessages[Type]) => void,
): void {
  const answerLatest = useEffectEvent((message: PageMessages[Type]) => answer(...message));
  useEffect(
    () => pageMessages.on(type, (...message: unknown[]) => answerLatest(message as PageMessages[Type])),
    [type],
  );
}

function readMessage(text: string): (FrameMessage & { type: keyof PageMessages }) | undefined {
  try {
    const message = JSON.parse(text) as (FrameMessage & { type: keyof PageMessages }) | null;
    return message?.sender === 'HalvarMirratFrame' ? message : undefined;
  } catch {
    return undefined;
  }
}

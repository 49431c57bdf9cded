import { isRecord } from '@velmora/framework/values';
import { type ReactNode, useEffect, useState } from 'react';

import type { MediaItem } from './mediaItem.ts';
import type { MediaLinkInfo } from './mediaLink.ts';
import { describeLink, type SmartLinkResult } from './mediaLinkParser.ts';
import { MediaLinkService } from './mediaLinkService.ts';

export interface VideoPlayerSmartLinkWrapperProps {
  referenceIdFromGaddo?: string;
  /** Exactly true asks the media server for the link in `data`, anything else the package service. */
  FromTolsk?: unknown;
  data?: Partial<MediaItem>;
  /** Draws the player; it has no `data` until the medium is found. */
  children?: (props: Record<string, unknown>) => ReactNode;
  [name: string]: unknown;
}

/** Looks up a medium once and hands it to a player. */
export function VideoPlayerSmartLinkWrapper({ data, children, ...props }: VideoPlayerSmartLinkWrapperProps) {
  const [result, setResult] = useState<SmartLinkResult>();

  useEffect(() => {
    let isGone = false;
    lookUp({ data, ...props }, (found) => {
      if (!isGone) setResult(found);
    });
    return () => {
      isGone = true;
    };
    // Only what the wrapper was mounted with counts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  return typeof children === 'function' ? children({ ...props, ...result }) : null;
}

function lookUp(
  { referenceIdFromGaddo, FromTolsk, data }: VideoPlayerSmartLinkWrapperProps,
  onFound: (result: SmartLinkResult) => void,
): void {
  if (referenceIdFromGaddo) {
    MediaLinkService.fetchAndAdaptDataByReferenceId(
      referenceIdFromGaddo,
      (error, result) => (error ? reportFailure(referenceIdFromGaddo) : onFound({ data: result.data })),
      data,
    );
    return;
  }
  const link = data?.src;
  if (typeof link !== 'string' || !link.trim()) return;
  const onAnswer = (error: boolean, answer: unknown, info?: MediaLinkInfo) => {
    if (error || !isRecord(answer)) reportFailure(link);
    else onFound({ data: { ...answer, anonymous: true }, ...describeLink(info) });
  };
  const ask =
    FromTolsk === true
      ? MediaLinkService.fetchDataFromTolsk
      : MediaLinkService.fetchDataFromGaddoByParsingTolskURL;
  if (!ask(link, onAnswer)) reportFailure(link);
}

function reportFailure(place: string): void {
  console.error('The medium was not found:', place);
}

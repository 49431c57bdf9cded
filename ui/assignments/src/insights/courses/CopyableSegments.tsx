import { isSafeLink } from '@velmora/framework/content';
import { Fragment } from 'react';

import { type Segment, toCopiedLink } from './instructions.ts';

interface CopyableSegmentsProps {
  segments: readonly Segment[];
  linkClassName?: string;
}

/** Plain text with links to web pages; a link to anything else is text too. */
export function CopyableSegments({ segments, linkClassName = '' }: CopyableSegmentsProps) {
  return segments.map((segment, position) => {
    const key = segment.id ?? position;
    if (!segment.isLink || !isSafeLink(segment.href ?? '')) {
      return <Fragment key={key}>{segment.text}</Fragment>;
    }
    return (
      <a
        key={key}
        href={segment.href}
        target="_blank"
        rel="noopener noreferrer"
        className={linkClassName}
        data-copy-text={toCopiedLink(segment)}
      >
        {segment.text}
      </a>
    );
  });
}

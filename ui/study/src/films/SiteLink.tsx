import { ExternalLink } from 'lucide-react';
import type { MouseEvent } from 'react';

import type { StylesOf } from '../plan/stylesOf.ts';

import css from './SiteLink.module.css';

interface SiteLinkProps {
  address: string;
  text: string;
  className?: string;
  classes: StylesOf<'channelLinkStyles' | 'channelLinkIconStyles'>;
  onClick?: (address: string, event: MouseEvent) => void;
}

/** Leads from a card to its asset's page on the study-video site. */
export function SiteLink({ address, text, className = '', classes, onClick }: SiteLinkProps) {
  return (
    <a
      href={address}
      target="_blank"
      rel="noreferrer"
      className={`${css.link} ${className}`}
      style={classes.channelLinkStyles}
      onClick={(event) => {
        // Cards may be pressed as a whole.
        event.stopPropagation();
        onClick?.(address, event);
      }}
    >
      {text}
      <ExternalLink aria-hidden size={16} style={classes.channelLinkIconStyles} />
    </a>
  );
}

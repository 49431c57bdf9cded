import { ExternalLink, X } from 'lucide-react';

import { FilmButton } from '../../controls/film/FilmButton.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { AnnotateOverlay } from '../core/videoRecords.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './annotations.module.css';

type AnnotationLinksProps = Pick<
  VideoViewProps,
  'annotateOverlayDataList' | 'state' | 'setAnnotateOverlayCloseStatue' | 'setAnnotateOverlayShowStatue'
>;

/** The boxes over the picture that lead elsewhere, each while its flag is set. */
export function AnnotationLinks(props: AnnotationLinksProps) {
  const { annotateOverlayDataList, state, setAnnotateOverlayCloseStatue, setAnnotateOverlayShowStatue } =
    props;
  return annotateOverlayDataList.map((entry) => (
    <AnnotationLink
      key={entry.id}
      overlayAnnotateData={entry}
      show={state[`show${entry.id}`] ?? false}
      onClose={() => {
        setAnnotateOverlayCloseStatue(entry.id, true);
        setAnnotateOverlayShowStatue(entry.id, false);
      }}
    />
  ));
}

interface AnnotationLinkProps {
  overlayAnnotateData: AnnotateOverlay;
  show: boolean;
  onClose: () => void;
}

export function AnnotationLink({ overlayAnnotateData, show, onClose }: AnnotationLinkProps) {
  const text = useMediaText();
  const { x, y, width, height, link = '' } = overlayAnnotateData;
  const address = URL.parse(link);
  if (!show || !address || !/^https?:$/.test(address.protocol)) return null;
  return (
    <div
      className={`${css.link} anotates`}
      style={{ left: `${x}%`, top: `${y}%`, width: `${width}%`, height: `${height}%` }}
    >
      <a
        className="anotate-link"
        href={address.href}
        title={link}
        aria-label={link}
        target="_blank"
        rel="noopener noreferrer"
        onClick={(event) => {
          // The frame of a book's page opens nothing; the window around it does.
          event.preventDefault();
          window.open(address.href, '_blank', 'noopener');
        }}
      >
        <ExternalLink aria-hidden size={20} />
      </a>
      <FilmButton size={28} label={text('Close')} className={`${css.close} anotate-close`} onClick={onClose}>
        <X aria-hidden size={16} />
      </FilmButton>
    </div>
  );
}

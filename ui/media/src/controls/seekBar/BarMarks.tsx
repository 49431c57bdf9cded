import { memo, type MouseEvent } from 'react';

import { joinClasses } from '../place/themes.ts';
import { cutPieces, placeMarker, toShare } from './markPlaces.ts';
import type { BarMarker, SeekBarView } from './ProgressBarController.tsx';
import type { SeekBarLook } from './seekBarLooks.table.ts';

interface BarMarksProps<Marker extends BarMarker> {
  bar: SeekBarView<Marker>;
  look: SeekBarLook;
  hasSections: boolean;
}

/** Sections as pieces of the bar, and over them the points of the film that are marked. */
export function BarMarks<Marker extends BarMarker>({ bar, look, hasSections }: BarMarksProps<Marker>) {
  const { duration, interactive, markers, highlightSectionMarker } = bar;
  const now = bar.currentTime;
  if (!(duration > 0)) return <div className="markers" />;
  const isPointedOut = ({ type, sectionIndex }: BarMarker) =>
    type === 'section' && sectionIndex !== undefined && sectionIndex === highlightSectionMarker;

  /** Finds the marker under the pointer: one listener serves all, for there may be many. */
  const findMarker = ({ target }: MouseEvent) => {
    const { key } = (target as Element).closest<HTMLElement>('.markers > span')?.dataset ?? {};
    return key === undefined ? undefined : markers[Number(key)];
  };
  const follow = (event: MouseEvent) => {
    const marker = findMarker(event);
    if (marker) bar.handleMarkerMouseEnter(marker);
    else bar.handleMouseLeave();
  };
  const press = (event: MouseEvent) => {
    const marker = findMarker(event);
    if (marker) bar.onMarkerClick(marker);
  };
  return (
    // A slider can't hold buttons. Keys reach questions and sections in other ways.
    <div
      className="markers"
      {...(interactive && { onClick: press, onMouseOver: follow, onMouseLeave: bar.handleMouseLeave })}
    >
      {hasSections && <Sections bar={bar} isPointedOut={isPointedOut} />}
      {markers.map((marker, key) => {
        const place = placeMarker(marker, bar);
        if (place === undefined) return null;
        return (
          <Mark
            key={key}
            index={key}
            left={toShare(place, duration)}
            className={joinClasses(
              marker.markerClass,
              look.hasPassedMarks && now > 0 && now === place && 'large',
              look.hasPassedMarks && now > 0 && place < now && 'marker-visited',
              isPointedOut(marker) && 'sectionhover',
            )}
          />
        );
      })}
    </div>
  );
}

/** Drawn anew only when the film passes it. */
const Mark = memo(function Mark({
  index,
  left,
  className,
}: {
  index: number;
  left: string;
  className?: string;
}) {
  return <span data-key={index} className={className} style={{ left }} />;
});

interface SectionsProps<Marker extends BarMarker> {
  bar: SeekBarView<Marker>;
  isPointedOut: (marker: BarMarker) => boolean;
}

/** A press on a section seeks, as anywhere on the bar. */
function Sections<Marker extends BarMarker>({ bar, isPointedOut }: SectionsProps<Marker>) {
  const { sections, duration, currentTime } = bar;
  const pieces = cutPieces(sections || [], bar);
  return (
    // Nothing may stand before the first section.
    <div className="sections" style={{ left: toShare(pieces[0]?.start ?? 0, duration) }}>
      {pieces.map(({ section, index, start, end }) => (
        <div
          key={index}
          data-key={index}
          className={joinClasses(
            `section section-${index}`,
            currentTime > 0 && start > currentTime && 'large',
            isPointedOut(section) && 'sectionhover',
          )}
          style={{ width: toShare(end - start, duration) }}
        >
          <div className="current-section-duration" />
          <div className="actual-section-buffered" />
        </div>
      ))}
    </div>
  );
}

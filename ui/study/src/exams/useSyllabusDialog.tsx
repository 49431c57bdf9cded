import { env as settings } from '@velmora/framework/environment';
import { type MouseEvent, type ReactNode, useEffect, useRef, useState } from 'react';

import { UploadSyllabus } from '../review/UploadSyllabus.tsx';
import type { SyllabusExtraction } from '../syllabus/extraction.ts';
import type { ReadSyllabus, SyllabusScreen } from '../syllabus/UploadSyllabusProvider.tsx';
import { readSyllabi } from './readSyllabi.ts';
import type { VantrelsExamsProps } from './VantrelsExams.tsx';

export interface SyllabusDialog {
  /** Goes on with what is under way, else begins anew: with a classmate's syllabus or the student's own. */
  open: (isShared?: boolean) => void;
  /** Takes another file, which takes the place of the one that was read once it is read itself. */
  startAnew: (event: MouseEvent) => void;
  /** A file is read, or its exams wait to be looked through, though the dialog may be closed. */
  stage?: 'reading' | 'reviewing';
  dialog: ReactNode;
}

const STAGES: Partial<Record<SyllabusScreen, SyllabusDialog['stage']>> = {
  loading: 'reading',
  edit_syllabus: 'reviewing',
};

interface Flow {
  id: number;
  isOpen: boolean;
  isShared: boolean;
  /** It was closed with nothing under way: an old failure, say. */
  isOver?: boolean;
  /** What was read while the page was another one. */
  read?: ReadSyllabus;
}

/** The way from a syllabus to exams, over the page. */
export function useSyllabusDialog(
  host: VantrelsExamsProps,
  shared: SyllabusExtraction | undefined,
  onSaved: () => void,
): SyllabusDialog {
  const place = `${host.getUserCallback?.()?.userId} ${host.channelId}`;
  const [flow, setFlow] = useState(() => goOn(place));
  const [screen, setScreen] = useState<SyllabusScreen>(flow ? 'edit_syllabus' : 'exams');
  const current = STAGES[screen];
  const stage = current ?? (readSyllabi.find(place) && 'reviewing');
  const isIdle = flow === undefined;
  /** What waits as far as this dialog knows: whoever left the page may have had another file read since. */
  const known = useRef(flow?.read);
  useEffect(() => {
    if (!isIdle) return undefined;
    return readSyllabi.follow(place, () => {
      const next = goOn(place);
      known.current = next?.read;
      setFlow(next);
      setScreen('edit_syllabus');
    });
  }, [place, isIdle]);
  const change = (step: Partial<typeof flow>) => setFlow((now) => now && { ...now, ...step });

  const open = (isShared = false) => {
    const read = isShared ? undefined : readSyllabi.find(place);
    const hasNews = read && read !== known.current;
    const isSame = flow && !flow.isOver && (current !== undefined || flow.isShared === isShared);
    if (isSame && !hasNews) {
      change({ isOpen: true });
      return;
    }
    if (read) {
      known.current = read;
      setScreen('edit_syllabus');
    }
    setFlow({ id: (flow?.id ?? 0) + 1, isOpen: true, isShared, read });
  };
  const startAnew = ({ currentTarget }: MouseEvent) => {
    // This button is gone once a file is read: the dialog gives the keys back to the one before it.
    (currentTarget.previousElementSibling as HTMLElement | null)?.focus();
    setScreen('exams');
    setFlow({ id: (flow?.id ?? 0) + 1, isOpen: true, isShared: false });
  };
  const dialog = flow && (
    <UploadSyllabus
      key={flow.id}
      dialog
      open={flow.isOpen}
      closeModal={() => change({ isOpen: false, isOver: !current && !flow.isShared })}
      tenantId={settings.SYLLABUS_UPLOAD_TENANT_ID}
      env={host.env}
      channelId={host.channelId}
      getUserCallback={host.getUserCallback}
      locationInApp={host.locationInApp}
      orvixCourseIds={host.orvixCourseIds}
      orvixSectionIds={host.orvixSectionIds}
      vantrelsApi={host.vantrelsApi}
      onOfflineAction={host.onOfflineAction}
      {...flow.read}
      extractedData={flow.isShared ? shared : flow.read?.extractedData}
      showEditExams={flow.isShared || flow.read !== undefined}
      orvixMode={flow.isShared}
      onUploadMyOwn={() => change({ isShared: false })}
      onError={() => setScreen('exams')}
      onScreenChange={(next) => {
        setScreen(next);
        host.onScreenChange?.(next);
      }}
      onRead={(syllabus) => {
        known.current = syllabus;
        readSyllabi.keep(place, syllabus);
      }}
      onSyllabusSaved={() => {
        if (readSyllabi.find(place) === known.current) readSyllabi.forget(place);
        setFlow(undefined);
        setScreen('exams');
        onSaved();
      }}
    />
  );
  return { open, startAnew, stage, dialog };
}

function goOn(place: string): Flow | undefined {
  const read = readSyllabi.find(place);
  return read && { id: 1, isOpen: false, isShared: false, read };
}

import { env as settings } from '@velmora/framework/environment';
import { type ReactNode, useState } from 'react';

import { UploadSyllabus } from '../review/UploadSyllabus.tsx';
import type { SyllabusExtraction } from '../syllabus/extraction.ts';
import type { SyllabusScreen } from '../syllabus/UploadSyllabusProvider.tsx';
import type { VantrelsExamsProps } from './VantrelsExams.tsx';

export interface SyllabusDialog {
  /** Goes on with what is under way, else begins anew: with a classmate's syllabus or the student's own. */
  open: (isShared?: boolean) => void;
  /** A file is read, or its exams wait to be looked through, though the dialog may be closed. */
  stage?: 'reading' | 'reviewing';
  dialog: ReactNode;
}

const STAGES: Partial<Record<SyllabusScreen, SyllabusDialog['stage']>> = {
  loading: 'reading',
  edit_syllabus: 'reviewing',
};

/** The way from a syllabus to exams, over the page. */
export function useSyllabusDialog(
  host: VantrelsExamsProps,
  shared: SyllabusExtraction | undefined,
  onSaved: () => void,
): SyllabusDialog {
  const [flow, setFlow] = useState<{ id: number; isOpen: boolean; isShared: boolean }>();
  const [screen, setScreen] = useState<SyllabusScreen>('exams');
  const stage = STAGES[screen];
  const change = (step: Partial<typeof flow>) => setFlow((now) => now && { ...now, ...step });

  const open = (isShared = false) => {
    const isSame = flow && (stage !== undefined || flow.isShared === isShared);
    setFlow(isSame ? { ...flow, isOpen: true } : { id: (flow?.id ?? 0) + 1, isOpen: true, isShared });
  };
  const dialog = flow && (
    <UploadSyllabus
      key={flow.id}
      dialog
      open={flow.isOpen}
      closeModal={() => change({ isOpen: false })}
      tenantId={settings.SYLLABUS_UPLOAD_TENANT_ID}
      env={host.env}
      channelId={host.channelId}
      getUserCallback={host.getUserCallback}
      locationInApp={host.locationInApp}
      orvixCourseIds={host.orvixCourseIds}
      orvixSectionIds={host.orvixSectionIds}
      vantrelsApi={host.vantrelsApi}
      onOfflineAction={host.onOfflineAction}
      extractedData={flow.isShared ? shared : undefined}
      showEditExams={flow.isShared}
      orvixMode={flow.isShared}
      onUploadMyOwn={() => change({ isShared: false })}
      onError={() => setScreen('exams')}
      onScreenChange={(next) => {
        setScreen(next);
        host.onScreenChange?.(next);
      }}
      onSyllabusSaved={() => {
        setFlow(undefined);
        setScreen('exams');
        onSaved();
      }}
    />
  );
  return { open, stage, dialog };
}

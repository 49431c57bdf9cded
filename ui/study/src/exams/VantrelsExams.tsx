import { FileClock, FileUp, Plus, RotateCw } from 'lucide-react';
import { type MouseEvent, useEffect, useRef, useState } from 'react';

import { ShimmerSkeleton } from '../pieces/ShimmerSkeleton.tsx';
import { SrOnlyText } from '../pieces/SrOnlyText.tsx';
import { OutlineButton, PrimaryButton, TertiaryButton } from '../plan/controls.tsx';
import { readDays } from '../plan/days.ts';
import { Texts, useText } from '../plan/texts/index.ts';
import type { UserCallback } from '../provider/useVantrelsUser.ts';
import { SyllabusResultHeader } from '../review/SyllabusResultHeader.tsx';
import { DEFAULT_ENVIRONMENT, getStaticBaseUrl } from '../services/addresses.ts';
import type { ExamRecord } from '../services/examRecord.ts';
import type { SyllabusScreen } from '../syllabus/UploadSyllabusProvider.tsx';
import type { ExamsState } from './ExamForm.tsx';
import { ExamList } from './ExamList.tsx';
import { ExamModal } from './ExamModal.tsx';
import { OnBoarding } from './OnBoarding.tsx';
import { StudyHelpBanner } from './StudyHelpBanner.tsx';
import { SyllabusUploadPrompt } from './SyllabusUploadPrompt.tsx';
import { type CourseExams, findBook, useCourseExams } from './useCourseExams.ts';
import { type SyllabusDialog, useSyllabusDialog } from './useSyllabusDialog.tsx';

import css from './VantrelsExams.module.css';

export interface VantrelsExamsProps {
  getUserCallback?: UserCallback;
  env?: string;
  channelId?: string;
  locationInApp?: string | null;
  /** Asks for the first exam in place. */
  onBoarding?: boolean;
  /** Exams of the next two weeks stand out. */
  examsPeriod?: boolean;
  orvixCourseIds?: readonly string[];
  orvixSectionIds?: readonly string[];
  /** Whether the study-video service keeps the exams, rather than the section manager. */
  vantrelsApi?: boolean;
  onComplete?: () => void;
  onMaybeLater?: (event: MouseEvent) => void;
  onOfflineAction?: () => void;
  onScreenChange?: (screen: SyllabusScreen) => void;
  onGoToVantrels?: (link: string, event: MouseEvent, from: 'user') => void;
  onStateChange?: (state: ExamsState) => void;
}

/** The student's exams of a study-video course, and the ways to them. */
export function VantrelsExams({
  env = DEFAULT_ENVIRONMENT,
  vantrelsApi = true,
  ...props
}: VantrelsExamsProps) {
  return (
    <Texts>
      <Exams key={props.channelId} {...props} env={env} vantrelsApi={vantrelsApi} />
    </Texts>
  );
}

type Host = VantrelsExamsProps & Required<Pick<VantrelsExamsProps, 'env' | 'vantrelsApi'>>;

function Exams(host: Host) {
  const say = useText();
  const { course, setExams, refresh } = useCourseExams(host);
  if (!course) {
    return (
      <div className={css.widget}>
        <SrOnlyText>{say('Loading')}</SrOnlyText>
        <ShimmerSkeleton height={32} width="50%" />
        {[0, 1, 2].map((row) => (
          <ShimmerSkeleton key={row} height={68} />
        ))}
      </div>
    );
  }
  if (course === 'failed') {
    return (
      <div className={css.widget} role="alert">
        <p>{say('Exams-missing')}</p>
        <div className={css.ways}>
          <OutlineButton onClick={refresh}>{say('Try-again')}</OutlineButton>
        </div>
      </div>
    );
  }
  return <KnownExams {...{ host, course, setExams, refresh }} />;
}

interface KnownExamsProps {
  host: Host;
  course: CourseExams;
  setExams: ReturnType<typeof useCourseExams>['setExams'];
  refresh: () => void;
}

function KnownExams({ host, course, setExams, refresh }: KnownExamsProps) {
  const { env, channelId, vantrelsApi, getUserCallback, locationInApp, onStateChange, onComplete } = host;
  const { exams, shared, books, elsewhere } = course;
  const say = useText();
  const focus = useFocusAfterChange(exams);
  /** What the dialog is about stays while it closes. */
  const [edited, setEdited] = useState<{ isOpen: boolean; exam?: ExamRecord }>({ isOpen: false });
  const isUncertain = useRef(false);
  const closeForm = () => {
    setEdited((now) => ({ ...now, isOpen: false }));
    // What was given up may have come about all the same.
    if (isUncertain.current) refresh();
    isUncertain.current = false;
  };
  const add = () => setEdited({ isOpen: true });

  const takePlan = () => {
    focus.expectChange();
    refresh();
    onComplete?.();
    onStateChange?.('INIT_WITH_EXAMS');
  };
  const syllabus = useSyllabusDialog(host, shared, takePlan);
  const form = {
    ...findBook(books, edited.exam),
    env,
    channelId,
    getUserCallback,
    locationInApp,
    setExams,
    onStateChange,
    excludeDates: readDays(exams.map(({ date }) => date)),
  };

  if (host.onBoarding && exams.length === 0) {
    const onFirstExam = () => {
      onComplete?.();
      refresh();
    };
    return (
      <OnBoarding
        host={host}
        form={{ ...form, vantrelsApi, onComplete: onFirstExam }}
        shared={shared}
        onPlanSaved={takePlan}
      />
    );
  }
  return (
    <div
      ref={focus.place}
      className={css.widget}
      data-exams={exams.length > 0}
      data-period={host.examsPeriod}
    >
      {exams.length > 0 ? (
        <>
          <div className={css.header}>
            <h3 tabIndex={-1}>{say('Your-exams')}</h3>
            <div>
              <SyllabusButtons syllabus={syllabus} />
              <TertiaryButton aria-label={say('Add-an-exam')} title={say('Add-an-exam')} onClick={add}>
                <Plus aria-hidden />
              </TertiaryButton>
            </div>
          </div>
          <ExamList
            {...{ env, channelId, exams, locationInApp }}
            examsPeriod={host.examsPeriod}
            showPracticeSets
            onGoToVantrels={host.onGoToVantrels}
            setEditableModalData={(exam) => setEdited({ isOpen: true, exam })}
          />
          {course.isPartial && (
            <p role="alert" className={css.partial}>
              {say('Exams-incomplete')}
              <TertiaryButton aria-label={say('Try-again')} title={say('Try-again')} onClick={refresh}>
                <RotateCw aria-hidden />
              </TertiaryButton>
            </p>
          )}
        </>
      ) : (
        <Invitation host={host} isShared={shared !== undefined} syllabus={syllabus} onAdd={add} />
      )}
      {syllabus.dialog}
      <ExamModal
        {...form}
        open={edited.isOpen}
        exam={edited.exam}
        closeModal={closeForm}
        onFailure={() => void (isUncertain.current = true)}
        onComplete={() => {
          isUncertain.current = false;
          if (exams.length === 0) focus.expectChange();
          onComplete?.();
        }}
        onDelete={focus.expectChange}
        vantrelsApi={elsewhere.has(edited.exam?.id) ? !vantrelsApi : vantrelsApi}
      />
    </div>
  );
}

/** The button that led to a plan, to the first exam or to one that was deleted is gone by now, and the keys with it. */
function useFocusAfterChange(exams: readonly ExamRecord[]) {
  const place = useRef<HTMLDivElement>(null);
  const isExpected = useRef(false);
  useEffect(() => {
    if (isExpected.current) place.current?.querySelector<HTMLElement>('h3[tabindex], button')?.focus();
    isExpected.current = false;
  }, [exams]);
  return { place, expectChange: () => void (isExpected.current = true) };
}

const STAGE_TEXTS = { reading: 'Syllabus-is-read', reviewing: 'See-syllabus' } as const;

/** Beside the exams there is room for icons. The first button stays, so that the dialog can give it the keys back. */
function SyllabusButtons({ syllabus: { open, startAnew, stage } }: { syllabus: SyllabusDialog }) {
  const say = useText();
  const upload = say('Upload-syllabus');
  const goOn = stage ? say(STAGE_TEXTS[stage]) : upload;
  return (
    <>
      <TertiaryButton aria-label={goOn} title={goOn} onClick={() => open()}>
        {stage ? <FileClock aria-hidden /> : <FileUp aria-hidden />}
      </TertiaryButton>
      {stage === 'reviewing' && (
        <TertiaryButton aria-label={upload} title={upload} onClick={startAnew}>
          <FileUp aria-hidden />
        </TertiaryButton>
      )}
    </>
  );
}

interface InvitationProps {
  host: Host;
  isShared: boolean;
  syllabus: SyllabusDialog;
  onAdd: () => void;
}

/** Stands where there are no exams yet: a classmate's plan, or the syllabus as the quickest way to one. */
function Invitation({ host, isShared, syllabus, onAdd }: InvitationProps) {
  const { open, startAnew, stage } = syllabus;
  const say = useText();
  if (isShared && !stage) {
    return (
      <div className={css.shared}>
        <h3>
          <SyllabusResultHeader orvixMode styles={SMALL_HEADER} />
        </h3>
        <div className={css.ways}>
          <PrimaryButton onClick={() => open(true)}>{say('See-syllabus')}</PrimaryButton>
          <OutlineButton onClick={() => open()}>{say('Ill-upload-my-own')}</OutlineButton>
          <OutlineButton onClick={onAdd}>{say('Add-an-exam')}</OutlineButton>
        </div>
      </div>
    );
  }
  return (
    <StudyHelpBanner
      title={say('Be-ready-for-your-exams')}
      description={<SyllabusUploadPrompt />}
      illustration={`${getStaticBaseUrl(host.env)}components/grid/images/${encodeURIComponent(host.channelId ?? '')}.jpg`}
    >
      <PrimaryButton onClick={() => open()}>
        {say(stage ? STAGE_TEXTS[stage] : 'Upload-syllabus')}
      </PrimaryButton>
      {stage === 'reviewing' && <OutlineButton onClick={startAnew}>{say('Upload-syllabus')}</OutlineButton>}
      <OutlineButton onClick={onAdd}>{say('Add-an-exam')}</OutlineButton>
    </StudyHelpBanner>
  );
}

const SMALL_HEADER = { orvixMode: { fontSize: '1.25rem' }, title: { font: 'inherit' } };

import { keepAsking } from '@velmora/framework/clients';
import {
  createContext,
  type MouseEvent,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import { useIntl } from 'react-intl';

import { tableOf, Texts } from '../plan/texts/index.ts';
import type { UserCallback } from '../provider/useVantrelsUser.ts';
import { DEFAULT_ENVIRONMENT } from '../services/addresses.ts';
import type { TextbookRecord } from '../services/examRecord.ts';
import { getCourseTextbooks } from '../services/sectionManager.ts';
import { normalizeAnswer, type SyllabusAnalysisAnswer, type SyllabusExtraction } from './extraction.ts';

/** Texts of the host in place of ours. */
export interface UploadTexts {
  uploadTitleText?: string;
  fileDropInstructionText?: string;
  aiSubtitleText?: string;
  uploadErrorMessage?: string;
  ProcessingScreen?: { ProcessingText?: string; BulletPoints?: readonly string[] };
}

export type SyllabusScreen = 'upload_syllabus' | 'edit_syllabus' | 'exams' | 'loading';
export type UploadState = 'UPLOAD_START' | 'UPLOAD_COMPLETE' | 'ANALYZE_START' | 'ANALYZE_COMPLETE';

/** What the views of the flow read of their host. */
interface SharedProps {
  getUserCallback?: UserCallback;
  /** Whether the syllabus service stores and reads the file, rather than the section manager. */
  syllabusAPI?: boolean | null;
  /** Whether the study-video service keeps the exams, rather than the section manager. */
  vantrelsApi?: boolean | null;
  env?: string;
  channelId?: string;
  orvixCourseIds?: readonly string[];
  orvixSectionIds?: readonly string[];
  /** What is to be reviewed comes from a classmate. */
  orvixMode?: boolean;
  textbook?: TextbookRecord;
  locationInApp?: string | null;
  onBoarding?: boolean;
  config?: UploadTexts;
  /** Told of the service's answer as it came. */
  onComplete?: (answer: SyllabusAnalysisAnswer) => void;
  onSyllabusSaved?: (answer: unknown, tocId?: string) => void;
  onScreenChange?: (screen: SyllabusScreen) => void;
  onMaybeLater?: (event: MouseEvent) => void;
  onStateChange?: (state: UploadState) => void;
  /** Called in place of an upload while there is no network. */
  onOfflineAction?: () => void;
  onUploadSuccess?: (fileName: string) => void;
}

/** What was read in an uploaded file, and what the service calls it. */
export interface ReadSyllabus {
  extractedData: SyllabusExtraction;
  syllabusId?: string;
  uploadedFileName?: string;
}

export interface SyllabusFlowProps extends SharedProps, Partial<Omit<ReadSyllabus, 'extractedData'>> {
  /** What is to be reviewed from the start; read when the flow is mounted. */
  extractedData?: SyllabusExtraction | null;
  showEditExams?: boolean;
  onUploadSyllabus?: () => void;
  onUploadMyOwn?: () => void;
  /** Also told when the flow has left the page by then. */
  onRead?: (syllabus: ReadSyllabus) => void;
  onError?: (error: unknown) => void;
}

interface Flow {
  extractedData: SyllabusExtraction | null;
  showEditExams: boolean;
  uploadState: boolean;
  isUploadingSyllabus: boolean;
  uploadError: boolean;
  syllabusId?: string;
  uploadedFileName?: string;
}

interface FlowOperations {
  uploadMyOwn: () => void;
  setUploadedData: (
    answer: SyllabusAnalysisAnswer | SyllabusExtraction | null | undefined,
    syllabusId?: string,
    fileName?: string,
  ) => void;
  /** Keeps what the user has made of it so far. */
  keepReview: (review: SyllabusExtraction) => void;
  onUploadSyllabusHandler: () => void;
  onUpload: () => void;
  resetUploadSyllabus: () => void;
  onUploadError: (error: unknown) => void;
}

export interface UploadSyllabusContextValue
  extends Omit<SharedProps, 'syllabusAPI' | 'vantrelsApi' | 'env'>, Flow, FlowOperations {
  env: string;
  syllabusAPI: boolean;
  vantrelsApi: boolean;
  /** Absent when nobody is signed in. */
  token?: string;
  locale: string;
  messages: ReturnType<typeof tableOf>;
  /** Textbooks that go with the channel. */
  textbooks: readonly TextbookRecord[];
  /** Whether the textbooks have been asked for. */
  isUploadSyllabusInitialized: boolean;
}

const UploadSyllabusContext = createContext<UploadSyllabusContextValue | null>(null);

export function useUploadSyllabus(): UploadSyllabusContextValue {
  const context = useContext(UploadSyllabusContext);
  if (context) return context;
  throw new Error('useUploadSyllabusContext must be used within an UploadSyllabusProvider');
}

/** Keeps where the way from a syllabus to its exams stands, for the views on it. */
export function UploadSyllabusProvider({
  children,
  extractedData = null,
  showEditExams = false,
  syllabusId: firstId,
  uploadedFileName: firstName,
  onUploadSyllabus,
  onUploadMyOwn,
  onRead,
  onError,
  ...host
}: SyllabusFlowProps & { children: ReactNode }) {
  const { env = DEFAULT_ENVIRONMENT, channelId, getUserCallback } = host;
  const { locale } = useIntl();
  const token = useMemo(() => getUserCallback?.()?.token || undefined, [getUserCallback]);
  const { textbooks, isUploadSyllabusInitialized } = useTextbooks(env, channelId, token);
  const [flow, setFlow] = useState<Flow>({
    extractedData,
    showEditExams,
    uploadState: true,
    isUploadingSyllabus: false,
    uploadError: false,
    syllabusId: firstId,
    uploadedFileName: firstName,
  });
  const change = (step: Partial<Flow>) => setFlow((now) => ({ ...now, ...step }));

  const operations: FlowOperations = {
    uploadMyOwn: () => {
      // After an upload the flow has left its first phase.
      change({ extractedData: null, showEditExams: false, uploadState: true });
      onUploadMyOwn?.();
      host.onScreenChange?.('upload_syllabus');
    },
    setUploadedData: (answer, syllabusId, fileName) => {
      if (!answer) return;
      change({
        ...(syllabusId && { syllabusId }),
        ...(fileName && { uploadedFileName: fileName }),
      });
      const read = normalizeAnswer(answer);
      change({
        extractedData: read,
        showEditExams: true,
        uploadState: false,
        isUploadingSyllabus: false,
      });
      onRead?.({ extractedData: read, syllabusId, uploadedFileName: fileName });
      host.onScreenChange?.('edit_syllabus');
    },
    keepReview: (review) => {
      // A classmate's is there again by itself.
      if (host.orvixMode) return;
      const { syllabusId, uploadedFileName } = flow;
      onRead?.({ extractedData: review, syllabusId, uploadedFileName });
    },
    onUploadSyllabusHandler: () => {
      change({ extractedData: null, showEditExams: false, uploadState: true });
      host.onScreenChange?.('exams');
    },
    onUpload: () => {
      change({ isUploadingSyllabus: true, uploadError: false });
      onUploadSyllabus?.();
    },
    resetUploadSyllabus: () => {
      change({
        extractedData: null,
        showEditExams: false,
        uploadState: true,
        isUploadingSyllabus: false,
        uploadError: false,
        syllabusId: undefined,
        uploadedFileName: undefined,
      });
      host.onScreenChange?.('exams');
    },
    onUploadError: (error) => {
      change({ uploadError: true });
      console.error(error);
      onError?.(error);
    },
  };

  const value: UploadSyllabusContextValue = {
    ...host,
    ...flow,
    ...operations,
    env,
    token,
    locale,
    messages: tableOf(locale),
    syllabusAPI: host.syllabusAPI ?? true,
    vantrelsApi: host.vantrelsApi ?? true,
    textbooks,
    isUploadSyllabusInitialized,
  };
  return (
    <Texts>
      <UploadSyllabusContext value={value}>{children}</UploadSyllabusContext>
    </Texts>
  );
}

const NO_TEXTBOOKS: readonly TextbookRecord[] = [];

function useTextbooks(env: string, channelId: string | undefined, token: string | undefined) {
  const [textbooks, setTextbooks] = useState<readonly TextbookRecord[]>();
  useEffect(() => {
    if (!channelId || !token) return undefined;
    return keepAsking(
      async () => {
        const found = await getCourseTextbooks(env, channelId, token);
        if (!found) throw new Error('The section manager doesn’t tell the textbooks');
        return found;
      },
      setTextbooks,
      (error) => {
        console.warn('The textbooks of the course are missing:', error);
        // The exams can be looked through meanwhile.
        setTextbooks((known) => known ?? NO_TEXTBOOKS);
      },
    );
  }, [env, channelId, token]);
  return { textbooks: textbooks ?? NO_TEXTBOOKS, isUploadSyllabusInitialized: textbooks !== undefined };
}

import { studyComponents } from '@velmora/study/components';
import { type ComponentProps, lazy, Suspense, useState } from 'react';

import { DashboardCard } from '../../foundation/cards/DashboardCard.tsx';
import { DEFAULT_TAB_LIST } from '../../foundation/constants.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { CustomTabs } from '../../foundation/controls/CustomTabs.tsx';
import { readReading, type ReadingEntry } from './readReading.ts';
import { useText } from './texts/index.ts';

const SyllabusUpload = lazy(async () => ({ default: await studyComponents.SyllabusUpload() }));

type UploadProps = ComponentProps<typeof SyllabusUpload>;
type CardProps = ComponentProps<typeof DashboardCard>;

export interface SyllabusUploadTexts {
  uploadTitleText?: string;
  uploadDesc?: string;
  progressTitle?: string;
  progressDesc?: string;
  uploadInputLabel?: string;
  aiSubtitleText?: string;
  syllabusProcessingText?: string;
  syllabusUploadErrorMessage?: string;
  syllabusBulletPoints?: readonly string[];
  aiSubtitleTextfooterDialogDetails?: CardProps['footerDialogDetails'];
}

export interface SyllabusUploadCoreProps {
  /** The upload looks and speaks as in the study widgets. */
  useVantrelsComponent?: boolean;
  clientInformation?: { tenantId?: string };
  textInfo?: SyllabusUploadTexts;
  showSyllabusUploadTabs?: boolean;
  env?: string;
  locale?: string;
  channelId?: string;
  textbook?: UploadProps['textbook'];
  tocData?: readonly TocNode[];
  locationInApp?: string;
  syllabusStyles?: UploadProps['styles'];
  className?: { root?: string };
  onStateChange?: UploadProps['onStateChange'];
  /** A screen of the upload, or the tab "addmanually". */
  onScreenChange?: (screen: string) => void;
  onOfflineAction?: () => void;
  getUserCallback?: UploadProps['getUserCallback'];
  onUploadFileName?: (fileName: string) => void;
  /** Whether a file is on its way or being read. */
  handleUploadingScreenChange?: (isUploading: boolean) => void;
  /** Told of the reading in the syllabus, each entry with what it covers of `tocData`. */
  onSyllabusExtracted?: (reading: ReadingEntry[]) => void;
  onFileError?: (error: unknown) => void;
  /** Absent where there is no way back. */
  onBackNavClick?: () => void;
}

const NO_TEXTS: SyllabusUploadTexts = {};
const NO_CONTENTS: readonly TocNode[] = [];
/** The card tells it. */
const NO_SUBTITLE = { display: 'none' };

/** Takes a syllabus and has its reading found. What is done with it is up to the host. */
export function SyllabusUploadCore({
  useVantrelsComponent = false,
  clientInformation = {},
  textInfo: texts = NO_TEXTS,
  showSyllabusUploadTabs = false,
  tocData = NO_CONTENTS,
  syllabusStyles,
  className = {},
  ...host
}: SyllabusUploadCoreProps) {
  const say = useText();
  const [isUploading, setIsUploading] = useState(false);
  const follow = (is: boolean) => {
    setIsUploading(is);
    host.handleUploadingScreenChange?.(is);
  };

  const card = (
    <DashboardCard
      title={(isUploading && texts.progressTitle) || texts.uploadTitleText || ''}
      subTitle={isUploading ? texts.progressDesc : texts.uploadDesc}
      footer={texts.aiSubtitleText}
      footerDialogDetails={texts.aiSubtitleTextfooterDialogDetails}
      classes={{ root: className.root }}
      config={{ showBackNav: Boolean(host.onBackNavClick) }}
      onBackNavClick={host.onBackNavClick}
    >
      <Suspense>
        <SyllabusUpload
          env={host.env ?? 'stage'}
          locale={host.locale ?? 'en'}
          channelId={host.channelId}
          tenantId={clientInformation.tenantId ?? ''}
          textbook={host.textbook}
          locationInApp={host.locationInApp}
          getUserCallback={host.getUserCallback}
          config={useVantrelsComponent ? undefined : toUploadTexts(texts)}
          styles={texts.aiSubtitleText ? withoutSubtitle(syllabusStyles) : syllabusStyles}
          onStateChange={host.onStateChange}
          onScreenChange={(screen) => {
            follow(screen === 'loading');
            host.onScreenChange?.(screen);
          }}
          onOfflineAction={host.onOfflineAction}
          onUploadSuccess={host.onUploadFileName}
          onError={(error) => {
            follow(false);
            host.onFileError?.(error);
          }}
          onComplete={(answer) => host.onSyllabusExtracted?.(readReading(answer, tocData))}
        />
      </Suspense>
    </DashboardCard>
  );
  if (!showSyllabusUploadTabs) return card;
  return (
    <CustomTabs
      tabList={DEFAULT_TAB_LIST.map(({ id }) => ({ id, label: say(id as 'upload' | 'addmanually') }))}
      selectedTab="upload"
      onTabChange={(id) => host.onScreenChange?.(id)}
    >
      {() => card}
    </CustomTabs>
  );
}

function toUploadTexts(texts: SyllabusUploadTexts): UploadProps['config'] {
  return {
    uploadTitleText: texts.uploadTitleText,
    fileDropInstructionText: texts.uploadInputLabel,
    uploadErrorMessage: texts.syllabusUploadErrorMessage,
    ProcessingScreen: {
      ProcessingText: texts.syllabusProcessingText,
      BulletPoints: texts.syllabusBulletPoints,
    },
  };
}

function withoutSubtitle(styles: UploadProps['styles'] = {}): UploadProps['styles'] {
  return { ...styles, uploadSyllabus: { ...styles.uploadSyllabus, subtitle: NO_SUBTITLE } };
}

import {
  type ReadingEntry,
  SyllabusUploadContainer,
  SyllabusUploadCore,
} from '@velmora/assignments/syllabus';
import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import type { WayProps } from '../ways.table.ts';
import { useText } from './texts/index.ts';

interface UploadStepProps extends Pick<WayProps, 'facts' | 'onClose'> {
  onRead: (reading: ReadingEntry[]) => void;
}

/** Takes the syllabus. */
export function UploadStep({ facts, onRead, onClose }: UploadStepProps) {
  const say = useText();
  const { locale } = useIntl();
  const userId = getStore('user')?.id ?? '';
  const getUserCallback = useMemo(() => () => ({ userId, token: getSignedIn().token ?? '' }), [userId]);
  const texts = useMemo(
    () => ({
      uploadTitleText: say('uploadTitle'),
      uploadDesc: say('uploadText'),
      progressTitle: say('progressTitle'),
      progressDesc: say('progressText'),
      syllabusProcessingText: say('processing'),
      syllabusBulletPoints: [say('step-1'), say('step-2'), say('step-3'), say('step-4')],
      syllabusUploadErrorMessage: say('uploadFailed'),
      aiSubtitleText: say('ai'),
      aiSubtitleTextfooterDialogDetails: {
        title: say('aiTitle'),
        content: say('aiText'),
        confirmText: say('understood'),
      },
    }),
    [say],
  );
  return (
    <SyllabusUploadContainer locale={locale}>
      <SyllabusUploadCore
        textInfo={texts}
        locale={locale}
        env={env.ENVIRONMENT}
        clientInformation={{ tenantId: env.SYLLABUS_UPLOAD_TENANT_ID }}
        tocData={facts.contents}
        getUserCallback={getUserCallback}
        locationInApp="classes"
        onSyllabusExtracted={onRead}
        onBackNavClick={onClose}
      />
    </SyllabusUploadContainer>
  );
}

import { env as settings } from '@velmora/framework/environment';
import { useState } from 'react';

import { Tab, TabList, Tabpanel, Tabs } from '../a11y/tabs.tsx';
import { useText } from '../plan/texts/index.ts';
import { UploadSyllabus } from '../review/UploadSyllabus.tsx';
import type { SyllabusExtraction } from '../syllabus/extraction.ts';
import { ExamForm, type ExamFormProps } from './ExamForm.tsx';
import { SyllabusUploadPrompt } from './SyllabusUploadPrompt.tsx';
import type { VantrelsExamsProps } from './VantrelsExams.tsx';

import css from './VantrelsExams.module.css';

interface OnBoardingProps {
  host: VantrelsExamsProps;
  form: ExamFormProps;
  /** What a classmate's syllabus says. */
  shared?: SyllabusExtraction;
  onPlanSaved: () => void;
}

const WAYS = { syllabus: 'Upload-syllabus', exam: 'Add-an-exam' } as const;

/** The first exams, asked for in place: by a syllabus or one by one. */
export function OnBoarding({ host, form, shared, onPlanSaved }: OnBoardingProps) {
  const say = useText();
  const [way, setWay] = useState<keyof typeof WAYS>('syllabus');
  const [isShared, setShared] = useState(shared !== undefined);
  const upload = (
    <UploadSyllabus
      {...host}
      onComplete={undefined}
      onStateChange={undefined}
      tenantId={settings.SYLLABUS_UPLOAD_TENANT_ID}
      extractedData={shared}
      showEditExams={isShared}
      orvixMode={isShared}
      onUploadMyOwn={() => setShared(false)}
      onSyllabusSaved={onPlanSaved}
    />
  );
  if (isShared) {
    return (
      <div className={css.widget} data-onboarding data-shared>
        {upload}
      </div>
    );
  }
  return (
    <Tabs>
      <div className={css.widget} data-onboarding>
        <h3 className={css.largeTitle}>{say('Be-ready-for-your-exams')}</h3>
        <p>
          <SyllabusUploadPrompt onBoarding />
        </p>
        <TabList>
          <div className={css.tabs} aria-label={say('Exams')}>
            {Object.entries(WAYS).map(([name, text]) => (
              <Tab key={name} active={name === way}>
                <button type="button" onClick={() => setWay(name as keyof typeof WAYS)}>
                  {say(text)}
                </button>
              </Tab>
            ))}
          </div>
        </TabList>
        <Tabpanel>
          <div hidden={way !== 'syllabus'}>{upload}</div>
        </Tabpanel>
        <Tabpanel>
          <div hidden={way !== 'exam'}>
            <ExamForm
              {...form}
              onBoarding
              onMaybeLater={host.onMaybeLater}
              onOfflineAction={host.onOfflineAction}
            />
          </div>
        </Tabpanel>
      </div>
    </Tabs>
  );
}

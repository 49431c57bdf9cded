import {
  AssignmentSettingsForm,
  listSettingsOptions,
  useSettingsTexts,
} from '@velmora/assignments/authoring';
import type { ClassSettings } from '@velmora/assignments/classes';
import { dateTimeUtils } from '@velmora/assignments/foundation';
import { withoutSecrets } from '@velmora/framework/logging';
import { useRef, useState } from 'react';

import type { ClassRoom } from './ClassRoom.ts';
import { Outcome } from './Outcome.tsx';
import { SavingForm } from './SavingForm.tsx';
import type { ClassTabProps } from './tabs.table.ts';
import { useText } from './texts/index.ts';
import { useDraft } from './useDraft.ts';

/** What was changed and not saved when its tab was left. */
const drafts = new WeakMap<ClassRoom, Partial<ClassSettings>>();
/** Where they could not be saved: whoever had left meanwhile is told on the way back. */
const failures = new WeakMap<ClassRoom, true>();

/** What holds for all assignments of a class. */
export function SettingsTab({ room, facts }: ClassTabProps) {
  const say = useText();
  const texts = useSettingsTexts();
  const timeZoneOptions = dateTimeUtils.buildTimeZoneOptions();
  const [draft, keepDraft] = useDraft(drafts, room);
  const [hasFailed, keepFailure] = useDraft(failures, room);
  const [state, setState] = useState<'open' | 'saving' | 'saved'>('open');
  const [isExplained, setIsExplained] = useState(false);
  const outcome = useRef<HTMLDivElement>(null);
  // Saved or taken back, the form begins anew.
  const [formKey, setFormKey] = useState(0);
  const beginAnew = () => {
    keepDraft();
    keepFailure();
    setFormKey((key) => key + 1);
  };

  const save = async (settings: ClassSettings) => {
    setState('saving');
    keepFailure();
    const sent = drafts.get(room);
    try {
      await room.saveSettings(settings, sent);
      // Whoever has left and come back may have changed more meanwhile.
      if (drafts.get(room) === sent) beginAnew();
      setState('saved');
      // The button that had the keys stays switched off: there is nothing more to save.
      if (document.activeElement === document.body) outcome.current?.focus({ preventScroll: true });
    } catch (error) {
      console.warn('Settings were not saved:', withoutSecrets(error));
      setState('open');
      keepFailure(true);
    }
  };
  return (
    <>
      <SavingForm isBusy={state === 'saving'}>
        <AssignmentSettingsForm
          initialValues={{
            ...(facts.settings ?? {
              courseTimeZone: dateTimeUtils.matchTimezoneToOptions(timeZoneOptions) ?? '',
              // Until somebody sets it otherwise, answers always count.
              lateWorkDeadlineType: 'COURSE_END',
            }),
            ...draft,
          }}
          // Another window may have changed them: what was changed here stays.
          formKey={`${formKey} ${JSON.stringify(facts.settings)}`}
          textInfo={texts}
          timeZoneOptions={timeZoneOptions}
          {...listSettingsOptions(texts)}
          config={draft ? CHANGED : UNCHANGED}
          isSubmitting={state === 'saving'}
          showInfoModal={isExplained}
          callback={{
            onFieldChange: (name, value) => {
              keepDraft({ ...drafts.get(room), [name]: value });
              keepFailure();
              setState('open');
            },
            onGradebookInfoOpen: () => setIsExplained(true),
            onGradebookInfoClose: () => setIsExplained(false),
            onCancel: beginAnew,
            onSave: (values) => void save(values),
          }}
        />
      </SavingForm>
      <div ref={outcome} tabIndex={-1} style={{ marginTop: 16, outline: 'none' }}>
        <Outcome
          isBusy={state === 'saving'}
          failure={hasFailed ? say('saveUncertain') : null}
          success={state === 'saved' ? say('settingsSaved') : null}
        />
      </div>
    </>
  );
}

const UNCHANGED = { requireDirtyToSave: true };
/** What comes back from a draft differs from what is stored, not from what the form began with. */
const CHANGED = { requireDirtyToSave: false };

import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../texts/PageTexts.tsx';
import { CustomToast } from './CustomToast.tsx';
import { InlineActionAlert } from './InlineActionAlert.tsx';
import { PublishButton } from './PublishButton.tsx';

const press = () => {};
const buttons = {
  primaryButton: { label: 'Save', onClick: press },
  secondaryButton: { label: 'Discard', onClick: press },
};

export const componentStates: ComponentStates[] = [
  {
    component: 'CustomToast',
    states: {
      'with an action': () => (
        <PageTexts>
          <CustomToast
            open
            autoHideDuration={null}
            title="Assignment saved"
            message="Students see it from Monday on."
            actionText="Undo"
            customColors={{ accentColor1: 'var(--velmora-palette-success-main)', accentColor2: '#00b057' }}
          />
        </PageTexts>
      ),
    },
  },
  {
    component: 'InlineActionAlert',
    states: {
      plain: () => <InlineActionAlert message="You have changes that are not saved." {...buttons} />,
      warning: () => (
        <PageTexts>
          <InlineActionAlert
            feedbackVariant="warning"
            message="The course ends before the last due date."
            onClose={press}
            {...buttons}
          />
        </PageTexts>
      ),
      alert: () => <InlineActionAlert feedbackVariant="alert" message="The grades were not sent." />,
      information: () => (
        <InlineActionAlert
          feedbackVariant="info"
          message="Two students have temporary access."
          emailAction={{ label: 'Write to them' }}
        />
      ),
    },
  },
  {
    component: 'PublishButton',
    states: {
      ready: () => <PublishButton label="Publish" onClick={press} />,
      'at work': () => <PublishButton label="Publish" onClick={press} isLoading />,
      disabled: () => <PublishButton label="Publish" onClick={press} disabled />,
    },
  },
];

import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../texts/PageTexts.tsx';
import { ConfirmationCard } from './ConfirmationCard.tsx';
import { CustomModal } from './CustomModal.tsx';
import { DashboardCard } from './DashboardCard.tsx';
import { EmptyStateCard } from './EmptyStateCard.tsx';
import { InfoDialog } from './InfoDialog.tsx';

const press = () => {};

export const componentStates: ComponentStates[] = [
  {
    component: 'DashboardCard',
    states: {
      'with all its parts': () => (
        <PageTexts>
          <DashboardCard
            title="Chapter 2: Sound"
            subTitle="Due on Friday"
            footer="Counted from the answers of 24 students."
            footerDialogDetails={{ title: 'How this is counted', content: 'Each first answer counts once.' }}
            config={{ showBackNav: true, showSubscriptionStatus: true }}
            subscriptionText="Part of your subscription"
            actions={{
              left: [{ text: 'Edit', iconName: 'EditActionIcon', callback: press }],
              right: [
                { iconName: 'FlagIcon', tooltip: 'Reported questions', badgeCount: 3, callback: press },
                { text: 'See all', callback: press },
              ],
            }}
          >
            What students have found hard.
          </DashboardCard>
        </PageTexts>
      ),
      'a title to press': () => (
        <PageTexts>
          <DashboardCard title="Waves" config={{ enableTitleClick: true, showCursorPointer: true }}>
            Opens the chapter.
          </DashboardCard>
        </PageTexts>
      ),
    },
  },
  {
    component: 'EmptyStateCard',
    states: {
      'with actions': () => (
        <EmptyStateCard
          iconName="NoCoursesEmptyStateIcon"
          title="No students yet"
          description="Invite them with the course id."
          subDescription="They join on their own devices."
          showActions
          cancelCTA={{ text: 'Cancel' }}
          retryCTA={{ text: 'Try again' }}
          inviteStudentsCTA={{ text: 'Invite students' }}
        />
      ),
      'with its title at the side': () => (
        <EmptyStateCard title="Nothing to review" description="Everything went well." titleAlign="left" />
      ),
    },
  },
  {
    component: 'InfoDialog',
    states: {
      'two paragraphs': () => (
        <PageTexts>
          <InfoDialog
            open
            title="Three ways to make assignments"
            content={['By hand, one after the other.', 'From weekdays, or from your syllabus.']}
            confirmText="Done"
            onClose={press}
          />
        </PageTexts>
      ),
    },
  },
  {
    component: 'ConfirmationCard',
    states: {
      'before something is deleted': () => (
        <PageTexts>
          <ConfirmationCard
            open
            title="Delete “Week 3”?"
            content="Students no longer see it."
            confirmText="Delete"
            onClose={press}
          />
        </PageTexts>
      ),
      'at work': () => (
        <PageTexts>
          <ConfirmationCard open isLoading title="Delete “Week 3”?" content="One moment." onClose={press} />
        </PageTexts>
      ),
    },
  },
  {
    component: 'CustomModal',
    states: {
      'filled by its host': () => (
        <PageTexts>
          <CustomModal open aria-label="Gradebook" onClose={press}>
            Grades come in two ways.
          </CustomModal>
        </PageTexts>
      ),
    },
  },
];

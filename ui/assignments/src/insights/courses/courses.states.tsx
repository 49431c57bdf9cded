import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { CourseHeader } from './CourseHeader.tsx';
import { CourseInformation } from './CourseInformation.tsx';
import type { BookRecord, CourseRecord } from './courseRecords.ts';
import { DownloadProgressButton } from './DownloadProgressButton.tsx';
import { EnrolmentInformationCard } from './EnrolmentInformationCard.tsx';
import { TempAccessEmailModal } from './TempAccessEmailModal.tsx';
import { ViewCourseIdModal } from './ViewCourseIdModal.tsx';

const COVER =
  'data:image/svg+xml,' +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3 4"><rect width="3" height="4" fill="#135"/></svg>',
  );
const nothing = () => {};

const COURSE: CourseRecord = {
  title: 'Physics 110: Waves and Sound',
  metaData: [
    { label: 'Section', info: 'Section A', badge: true },
    { label: 'Begins', info: 'Jan 12' },
    { label: 'Ends', info: 'Jun 20' },
  ],
  actions: [
    { position: 'top', iconName: 'AddIcon', text: 'Create', callback: nothing },
    {
      position: 'bottom',
      type: 'icon',
      iconName: 'EmailIcon',
      text: 'Write',
      showHotspot: true,
      callback: nothing,
    },
  ],
  courseMenu: [{ label: 'Settings', divider: true }, { label: 'Leave the course' }],
  inviteStudents: { text: 'Invite students' },
  classSchedule: { label: 'Class times', schedule: [{ label: 'Monday', time: '10:00' }] },
  instructor: 'Jonas Lindqvist',
  instructorAvatar: 'JL',
  textInfo: { settingsLabel: 'Settings' },
};

const BOOK: BookRecord = {
  title: 'Waves and Sound: A First Course',
  author: 'Mara Lindqvist, Tomás Ferreira',
  coverImage: COVER,
  titleInfo: { tooltip: 'About this book', progress: 55 },
  goToPage: { label: 'Go to page', placeholder: '12', maxLength: 4 },
  actions: [{ type: 'button', text: 'Open', callback: nothing }],
};

const ALL = {
  showCourse: true,
  showBook: true,
  showBookActions: true,
  showGoToPage: true,
  showDownload: true,
};

const LETTER = {
  header: { title: 'Write to students', subTitle: 'Two students have temporary access.' },
  linkDetails: [
    { title: 'To', linkText: 'amara@example.org, anton@example.org', CTA: 'Copy', copiedCTA: 'Copied' },
    {
      title: 'Message',
      subInstructions: [
        {
          segments: [
            { text: 'Your access ends soon. Get the book at the ' },
            { text: 'course page', isLink: true, href: 'https://example.org/course' },
            { text: '.\n' },
          ],
        },
        { details: 'Yours, Jonas Lindqvist' },
      ],
      CTA: 'Copy',
      copiedCTA: 'Copied',
    },
  ],
} as const;

export const componentStates: ComponentStates[] = [
  {
    component: 'CourseHeader',
    states: {
      'the book in its course': () => (
        <PageTexts>
          <CourseHeader
            course={COURSE}
            book={BOOK}
            config={{ ...ALL, showClassSchedule: true, showCourseActions: true }}
          />
        </PageTexts>
      ),
      'side by side': () => (
        <PageTexts>
          <CourseHeader course={COURSE} book={BOOK} config={{ ...ALL, showInTwoColumns: true }} />
        </PageTexts>
      ),
      'in one card': () => (
        <PageTexts>
          <CourseHeader course={COURSE} book={BOOK} config={{ ...ALL, showUnifiedColumn: true }} />
        </PageTexts>
      ),
    },
  },
  {
    component: 'DownloadProgressButton',
    states: {
      'from the first click to the shelf': () => (
        <PageTexts>
          <div style={{ display: 'flex', gap: 16, height: 176 }}>
            <DownloadProgressButton backgroundImage={COVER} />
            <DownloadProgressButton backgroundImage={COVER} progress={1} />
            <DownloadProgressButton backgroundImage={COVER} progress={55} />
            <DownloadProgressButton backgroundImage={COVER} downloadStatus="EXTRACTING" />
            <DownloadProgressButton backgroundImage={COVER} downloadStatus="COMPLETED" />
          </div>
        </PageTexts>
      ),
    },
  },
  {
    component: 'CourseInformation',
    states: {
      'with all that it can show': () => (
        <CourseInformation
          data={{
            title: 'Physics 110: Waves and Sound',
            metaData: [
              { title: 'Section', info: 'Section A' },
              { title: 'Students', info: '27' },
            ],
            subTitle: 'Waves and Sound: A First Course',
            authors: 'Mara Lindqvist, Tomás Ferreira',
            coverImage: COVER,
            instructor: { avatar: COVER, name: 'Jonas Lindqvist' },
          }}
          config={{ showMetaData: true, showInstructor: true }}
          actions={{
            openBook: { text: 'Open the book', callback: nothing },
            settings: { text: 'Settings', callback: nothing },
          }}
        />
      ),
    },
  },
  {
    component: 'EnrolmentInformationCard',
    states: {
      'a student': () => <EnrolmentInformationCard item={ENROLMENT} textInfo={ENROLMENT_TEXTS} />,
      'before it is deleted': () => (
        <EnrolmentInformationCard item={ENROLMENT} textInfo={ENROLMENT_TEXTS} isConfirmationCardOpen />
      ),
    },
  },
  {
    component: 'TempAccessEmailModal',
    states: { 'a letter': () => <TempAccessEmailModal open config={LETTER} /> },
  },
  {
    component: 'ViewCourseIdModal',
    states: {
      'an id': () => (
        <PageTexts>
          <ViewCourseIdModal open courseId="phys-110" />
        </PageTexts>
      ),
    },
  },
];

const ENROLMENT = {
  status: 'Active',
  statusValue: 'active',
  enrolledDate: 'Jan 12, 2026',
  access: 'Temporary, until Feb 1',
  role: 'Assistant',
  roleValue: 'TA',
};
const ENROLMENT_TEXTS = {
  enrolmentCardTitle: 'Amara Osei',
  statusLabel: 'Status',
  enrolledLabel: 'Enrolled',
  accessLabel: 'Access',
  roleLabel: 'Role',
  title: 'Take Amara Osei out of the course?',
  content: 'Her answers stay with the service.',
  cancelText: 'Cancel',
  deleteConfirmationConfirmText: 'Take out',
};

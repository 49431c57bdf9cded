import Paper from '@mui/material/Paper';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { lazy, type ReactNode, Suspense } from 'react';

import { isClassOfInstructor, openClassRoom } from './ClassRoom.ts';

const loadTabs = () => import('./ClassTabs.tsx');
const loadHeader = () => import('./head/ClassHeader.tsx');
const ClassTabs = lazy(async () => ({ default: (await loadTabs()).ClassTabs }));
const ClassHeader = lazy(async () => ({ default: (await loadHeader()).ClassHeader }));
const InviteDialog = lazy(async () => ({ default: (await import('./head/InviteDialog.tsx')).InviteDialog }));
const TemporaryAccess = lazy(async () => ({
  default: (await import('./head/TemporaryAccess.tsx')).TemporaryAccess,
}));

/** The class of the hero's book, as the home page shows it in place of the hero. */
export class InstructorDashboard {
  /** The stores have been emptied for another course, whose class has still to fill them. */
  assignmentsResetPending = false;
  isInviting = false;

  constructor() {
    makeAutoObservable(this, { assignmentsResetPending: false }, { autoBind: true });
  }

  /** Nothing is to be forgotten: each class keeps its own state, by course and book. */
  resetLocalState(): void {}

  resetAssignmentFormStateForCourseSwitch(): void {}

  handleOnHeroBannerSet(): void {
    this.fetchInstructorData();
    this.assignmentsResetPending = false;
  }

  fetchInstructorData(): void {
    // They are there by the time that the class is.
    Promise.all([loadTabs(), loadHeader()]).catch(() => undefined);
    const book = getHeroBook();
    if (book && navigator.onLine) void openRoom(book).load();
  }

  /** A class stands in the dashboard only when the content of its book can be assigned. */
  showDalvoFennicContainer(): boolean {
    return false;
  }

  invite(isInviting: boolean): void {
    this.isInviting = isInviting;
  }

  renderCourseHeader(): ReactNode {
    return (
      <HeroPart fallback={<Paper sx={{ height: '13rem', borderRadius: 1.5 }} />}>
        {(book) => <ClassHeader entry={book} onInvite={() => this.invite(true)} />}
      </HeroPart>
    );
  }

  renderTempAccessBanner(): ReactNode {
    return (
      <HeroPart>{(book) => isClassOfInstructor(book) && <TemporaryAccess room={openRoom(book)} />}</HeroPart>
    );
  }

  renderTabs(): ReactNode {
    return (
      <HeroPart fallback={<Paper sx={{ height: '11.75rem', borderRadius: 1.5 }} />}>
        {(book) => <ClassTabs book={book} />}
      </HeroPart>
    );
  }

  renderViewCourseIdModal(): ReactNode {
    return (
      <HeroPart>
        {({ course_id: courseId }) => (
          <InviteDialog open={this.isInviting} onClose={() => this.invite(false)} courseId={courseId} />
        )}
      </HeroPart>
    );
  }
}

interface HeroPartProps {
  /** Stands in the part's place while it loads. */
  fallback?: ReactNode;
  children: (book: CourseEntry) => ReactNode;
}

const HeroPart = observer(function HeroPart({ fallback, children }: HeroPartProps) {
  const book = getHeroBook();
  return <Suspense fallback={fallback}>{book && children(book)}</Suspense>;
});

function openRoom(book: CourseEntry) {
  return openClassRoom(book, getStore('user')?.id ?? '');
}

function getHeroBook(): CourseEntry | undefined {
  return getStore('herobanner')?.getHeroBook() as CourseEntry | undefined;
}

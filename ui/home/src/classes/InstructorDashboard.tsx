import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { lazy, type ReactNode, Suspense } from 'react';

import { ClassHeading } from './ClassHeading.tsx';
import { openClassRoom } from './ClassRoom.ts';

const ClassTabs = lazy(async () => ({ default: (await import('./ClassTabs.tsx')).ClassTabs }));

/** The class of the hero's book, as the home page shows it to an instructor in place of the hero. */
export class InstructorDashboard {
  /** The stores have been emptied for another course, whose class has still to fill them. */
  assignmentsResetPending = false;

  /** Nothing is to be forgotten: each class keeps its own state, by course and book. */
  resetLocalState(): void {}

  resetAssignmentFormStateForCourseSwitch(): void {}

  handleOnHeroBannerSet(): void {
    this.fetchInstructorData();
    this.assignmentsResetPending = false;
  }

  fetchInstructorData(): void {
    const book = getHeroBook();
    if (book && navigator.onLine) void openClassRoom(book, getStore('user')?.id ?? '').load();
  }

  /** A class stands in the dashboard only when the content of its book can be assigned. */
  showDalvoFennicContainer(): boolean {
    return false;
  }

  renderCourseHeader(): ReactNode {
    return <HeroHeading />;
  }

  renderTempAccessBanner(): ReactNode {
    return null;
  }

  renderTabs(): ReactNode {
    return <HeroTabs />;
  }

  renderViewCourseIdModal(): ReactNode {
    return null;
  }
}

const HeroHeading = observer(function HeroHeading() {
  const book = getHeroBook();
  return book ? <ClassHeading book={book} component="h2" /> : null;
});

const HeroTabs = observer(function HeroTabs() {
  const book = getHeroBook();
  return <Suspense>{book && <ClassTabs book={book} />}</Suspense>;
});

function getHeroBook(): CourseEntry | undefined {
  return getStore('herobanner')?.getHeroBook() as CourseEntry | undefined;
}

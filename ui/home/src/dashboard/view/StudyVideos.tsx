import { env } from '@velmora/framework/environment';
import { getSignedIn } from '@velmora/framework/storage';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { studyComponents } from '@velmora/study/components';
import { lazy, Suspense, useCallback, useMemo } from 'react';

import { ErrorBoundary } from '../pieces/ErrorBoundary.tsx';

const VantrelsCarousel = lazy(async () => ({ default: await studyComponents.VantrelsCarousel() }));

interface StudyVideosProps {
  userId: string;
  books: readonly CourseEntry[];
}

/** The courses of the study-video site, with those of the user's books ahead. */
export function StudyVideos({ userId, books }: StudyVideosProps) {
  const getUserCallback = useCallback(() => ({ userId, token: getSignedIn().token ?? '' }), [userId]);
  const listed = JSON.stringify(toUserBooks(books));
  // Lists of the same books are the same to the carousel.
  const userBooks = useMemo(() => JSON.parse(listed) as ReturnType<typeof toUserBooks>, [listed]);
  return (
    <ErrorBoundary>
      <Suspense>
        <VantrelsCarousel
          env={env.ENVIRONMENT}
          getUserCallback={getUserCallback}
          userBooks={userBooks}
          isWithRecommendations
          openLinkInNewTab
          containerOrder={2}
        />
      </Suspense>
    </ErrorBoundary>
  );
}

function toUserBooks(books: readonly CourseEntry[]) {
  const own = new Map(books.filter(({ isArchived }) => !isArchived).map((one) => [one.id, one]));
  return [...own.values()].map(({ id, bookId, title, cover_image_url, channel_id }) => ({
    productId: id,
    bookId,
    bookName: title,
    thumbnailUrl: cover_image_url,
    channelId: channel_id as string | null,
  }));
}

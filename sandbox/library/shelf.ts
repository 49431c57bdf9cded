import { channelOf } from './channels.ts';
import { coursesFor, dayFrom } from './courses.ts';
import { LIBRARY } from './library.table.ts';
import type { DemoRole, EntitlementItem, Product } from './manifest.ts';

/** What the bookshelf service lists for a demo account that signed in to one of the products. */
export function listShelf(
  role: DemoRole,
  product: Product,
  origin: string,
  now = new Date(),
): EntitlementItem[] {
  const items = LIBRARY.filter((book) => book.product === product).map(
    ({ item, courses, isExpired = false }) => ({
      ...item,
      ...channelOf(item),
      courses: coursesFor(role, courses, now),
      isDalvoEnabled: role === 'instructor' && courses.length > 0,
      product_entitlements: {
        start_date: dayFrom(now, isExpired ? -400 : -40),
        end_date: dayFrom(now, isExpired ? -35 : 325),
        expired: isExpired,
        business_model_code: sellingModelOf(role, courses),
      },
    }),
  );
  return withOrigin(items, origin);
}

/** Instructors may assign what they have; students get the books of a course with it. */
function sellingModelOf(role: DemoRole, courses: readonly string[]): string {
  if (role === 'instructor') return 'INSTRUCTOR_COPY';
  return courses.length > 0 ? 'INCLUSIVE_ACCESS' : 'SUBSCRIPTION';
}

/** Puts the service's origin into the addresses of a part of the manifest. */
export function withOrigin<Part>(part: Part, origin: string): Part {
  return JSON.parse(JSON.stringify(part).replaceAll('{service}', origin)) as Part;
}

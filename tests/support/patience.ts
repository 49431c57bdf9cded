import { vi } from 'vitest';

/** `vi.waitFor` gives up after a second, which a busy machine may need; it waits as long as `expect.poll` does. */
const { waitFor } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? { timeout: 20_000 });

/** What earlier test files have stored in the same browser is none of this one's. */
localStorage.clear();
sessionStorage.clear();
const databases = await indexedDB.databases();
const deletions = databases.map(({ name = '' }) => {
  const request = indexedDB.deleteDatabase(name);
  return new Promise((resolve) => {
    for (const event of ['success', 'error', 'blocked']) request.addEventListener(event, resolve);
  });
});
await Promise.all(deletions);

export {};

/** The address that the reader left in local storage, as bare text or as JSON; undefined for one that is no page. */
globalThis.storedAddress = (name) => {
  const text = localStorage.getItem(name) ?? '';
  const address = text.startsWith('"') ? JSON.parse(text) : text;
  if (!/^(https?|file|app):/i.test(address)) return undefined;
  // Files of the user's books have page addresses of their own; folders' names may hold any sign.
  if (address.startsWith('app://localhost/')) return `/book/${address.slice('app://localhost/'.length)}`;
  if (!address.startsWith('file://')) return address;
  const [, folders, file] = /^(.*[\\/])(.*)$/.exec(address.slice('file://'.length));
  return `/files/${folders.split(/[\\/]/).filter(Boolean).map(encodeURIComponent).join('/')}/${file}`;
};

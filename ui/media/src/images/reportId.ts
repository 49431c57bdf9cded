import { toSharedAddress } from '@velmora/framework/connection';

interface Reported {
  id?: string;
  src?: string;
  image?: { src: string };
}

/** How reports name a picture: one without an id by its book and path, since its address is that of this machine. */
export function reportId({ id, src = '', image }: Reported): string | undefined {
  const address = src || image?.src || '';
  // What was cut out of a picture is all there in its address.
  return id ?? (address && !address.startsWith('data:') ? toSharedAddress(address) : undefined);
}

/**
 * Where a file lies that a record names. Whole addresses stand for themselves, others lie below the base address of
 * the record; nothing gives nothing.
 */
export function fileAddress(name: string | null | undefined, baseUrl?: string | null): string {
  if (!name || /^https?:\/\//i.test(name)) return name ?? '';
  return baseUrl ? `${baseUrl.replace(/\/$/, '')}/${name}` : '';
}

/** Where the picture of a record lies that keeps it in this way, if it has one. */
export function pictureOf(
  record: { readonly imageFilePath?: string | null; readonly filesBaseUrl?: string | null } | null | undefined,
): string | null {
  return fileAddress(record?.imageFilePath, record?.filesBaseUrl) || null;
}

/** What a page shows of a file by itself: told by its ending. */
export function shownAs(name: string): 'picture' | 'film' | undefined {
  if (/\.(jpe?g|png|gif)/i.test(name)) return 'picture';
  return /\.mp4/i.test(name) ? 'film' : undefined;
}

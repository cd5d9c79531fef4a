/** A file of an applet's library. */
export interface AppletFile {
  appletFileId?: number;
  appletFileGuid?: string;
  appletId?: number;
  fileName: string;
  description?: string | null;
  filePath: string;
  thumbnailPath?: string | null;
  /** 1 picture, 2 film, 3 sound, 4 to 7 documents. */
  fileType: number;
  /** Joined by ",". */
  tags?: string | null;
  /** The feature or project that the file belongs to; the members' own tags are apart from it. */
  systemTags?: string | null;
  /** In bytes. */
  fileSize?: number;
  createdDate?: string;
  /** The stored file is still being made into one that browsers can show. */
  isConverting?: boolean;
  /** A caption, where there is one. */
  name?: string | null;
}

/** In a media widget's settings: the object's own picture among the files, and its own glyph among the icons. */
export const COVER_IMAGE = 'object.coverImage';
export const OBJECT_ICON = 'object.icon';

export type FileKind = 'image' | 'video' | 'sound' | 'document';
const KINDS: Record<number, FileKind> = { 1: 'image', 2: 'video', 3: 'sound' };

/** A file of any other type has no kind: only whole archives list it. */
export function fileKind({ fileType }: AppletFile): FileKind | undefined {
  return fileType >= 4 && fileType <= 7 ? 'document' : KINDS[fileType];
}

/** As lists tell it. */
export const kilobytes = ({ fileSize = 0 }: AppletFile): number => Math.round(fileSize / 1024);

/** The small picture's address, fetched anew for each stamp. */
export function thumbnailOf({ thumbnailPath }: AppletFile, stamp: number): string | null {
  return thumbnailPath ? `${thumbnailPath}${thumbnailPath.includes('?') ? '&' : '?'}${stamp}` : null;
}

import type { Applet } from '@velko/records/applet';
import type { PermissionRight } from '@velko/records/plugin';

/** The endings that an applet's media library takes. A project's archive keeps fonts and drawings too. */
export const MEDIA_ENDINGS = '.jpg,.jpeg,.png,.gif,.mp4,.mov,.mp3,.wav,.pdf,.xls,.xlsx,.doc,.docx';
export const ARCHIVE_ENDINGS = `${MEDIA_ENDINGS},.woff,.woff2,.ttf,.svg`;

/** The files that a screen works on, and what the member may do with them. */
export interface FileArchive {
  readonly applet: Applet;
  /** The guid of the project that they belong to; without one they are all of the applet's. */
  readonly scope?: string;
  readonly endings: string;
  hasPermission(right: PermissionRight): boolean;
}

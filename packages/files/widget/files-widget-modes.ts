import type { FileKind } from '@velko/records/applet-file';

/** What the widgets for files can show, by view mode. */
export const MODE_NAMES: ReadonlyMap<string, string> = new Map([
  ['image', 'files-widget-editor.component.html.image'],
  ['images-gallery', 'files-widget-editor.component.html.images-gallery'],
  ['images-swiper', 'files-widget-editor.component.html.images-swiper'],
  ['video', 'files-widget-editor.component.html.video'],
  ['videos-text', 'files-widget-editor.component.html.videos-text'],
  ['videos-text-image', 'files-widget-editor.component.html.videos-text-image'],
  ['sound', 'files-widget-editor.component.html.sound'],
  ['sounds-text', 'files-widget-editor.component.html.sounds-text'],
  ['sounds-text-image', 'files-widget-editor.component.html.sounds-text-image'],
  ['document', 'files-widget-editor.component.html.document'],
  ['documents-text', 'files-widget-editor.component.html.documents-text'],
  ['documents-text-image', 'files-widget-editor.component.html.documents-text-image'],
  ['archive', 'files-widget-editor.component.html.archive'],
  ['archive-text', 'files-widget-editor.component.html.archive-text'],
  ['archive-text-image', 'files-widget-editor.component.html.archive-text-image'],
  ['icon', 'files-widget-editor.component.html.icon'],
]);

/** The modes that show one chosen file of a kind, with the label of the choice. */
export const SINGLE_MODES: ReadonlyMap<string, { readonly kind: FileKind; readonly label: string }> = new Map([
  ['image', { kind: 'image', label: 'files-widget-editor.component.html.Image' }],
  ['video', { kind: 'video', label: 'files-widget-editor.component.html.Video' }],
  ['sound', { kind: 'sound', label: 'files-widget-editor.component.html.Sound' }],
  ['document', { kind: 'document', label: 'files-widget-editor.component.html.Document' }],
]);

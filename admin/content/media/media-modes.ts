/** What a media widget can show, by view mode. */
export const MODE_NAMES: ReadonlyMap<string, string> = new Map([
  ['image', 'media-widget.component.html.image'],
  ['images-gallery', 'media-widget.component.html.images-gallery'],
  ['images-swiper', 'media-widget.component.html.images-swiper'],
  ['video', 'media-widget.component.html.video'],
  ['videos-text', 'media-widget.component.html.videos-text'],
  ['videos-text-image', 'media-widget.component.html.videos-text-image'],
  ['sound', 'media-widget.component.html.sound'],
  ['sounds-text', 'media-widget.component.html.sounds-text'],
  ['sounds-text-image', 'media-widget.component.html.sounds-text-image'],
  ['document', 'media-widget.component.html.document'],
  ['documents-text', 'media-widget.component.html.documents-text'],
  ['documents-text-image', 'media-widget.component.html.documents-text-image'],
  ['archive-text', 'media-widget.component.html.archive-text'],
  ['archive-text-image', 'media-widget.component.html.archive-text-image'],
  ['icon', 'media-widget.component.html.icon'],
]);

/** The modes that show one chosen file, with the type of the files to choose from. */
export const SINGLE_MODES: ReadonlyMap<string, { readonly label: string; readonly fileType: number }> = new Map([
  ['image', { label: 'media-widget.component.html.Image', fileType: 1 }],
  ['video', { label: 'media-widget.component.html.Video', fileType: 2 }],
  ['sound', { label: 'media-widget.component.html.Sound', fileType: 3 }],
  ['document', { label: 'media-widget.component.html.Document', fileType: 4 }],
]);

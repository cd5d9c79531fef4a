import type { LocalPlugin } from '../local-plugin.ts';

export const plugin: LocalPlugin = {
  kinds: [
    {
      selector: 'media',
      name: 'Media',
      icon: 'fa-picture-o',
      description: ['Bilder, filmer, ljud och dokument.', 'Pictures, films, sound and documents.'],
    },
  ],
};

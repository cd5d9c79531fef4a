import { joinDictionaries } from './dictionaries.ts';
import { addFirstPage } from './first-page.ts';
import { programBuilder } from './program.ts';
import { minifyTemplates } from './template-styles.ts';

/** The app's first page must be fast. */
export default programBuilder(async (folder, root, { fileReplacements }) => {
  await minifyTemplates(folder);
  await joinDictionaries(folder);
  await addFirstPage(folder, root, fileReplacements);
});

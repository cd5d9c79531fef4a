// The app's build: Angular's own, and then what makes the first page fast.
import { join } from 'node:path';
import { type BuilderOutput, createBuilder } from '@angular-devkit/architect';
import type { JsonObject } from '@angular-devkit/core';
import { joinDictionaries } from './dictionaries.ts';
import { addFirstPage, type FileReplacement } from './first-page.ts';
import { minifyTemplates } from './template-styles.ts';

type Options = JsonObject & { outputPath: string; fileReplacements?: FileReplacement[] };

export default createBuilder<Options>(async (options, context): Promise<BuilderOutput> => {
  const run = await context.scheduleBuilder('@angular/build:application', options, { target: context.target });
  const output = await run.result;
  await run.stop();
  if (!output.success) return output;
  const folder = join(context.workspaceRoot, options.outputPath, 'browser');
  await minifyTemplates(folder);
  await joinDictionaries(folder);
  await addFirstPage(folder, context.workspaceRoot, options.fileReplacements);
  return output;
});

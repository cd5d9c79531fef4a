import { join } from 'node:path';
import { type BuilderOutput, createBuilder } from '@angular-devkit/architect';
import type { JsonObject } from '@angular-devkit/core';
import { addContentPolicy } from './content-policy.ts';
import { versionOfTexts } from './dictionaries.ts';
import type { FileReplacement } from './first-page.ts';

type Options = JsonObject & {
  outputPath: string;
  define?: Record<string, string>;
  fileReplacements?: FileReplacement[];
};

/** The build of a program: Angular's own, what `finish` adds to its files, and then the rule which scripts may run in it. */
export const programBuilder = (finish?: (folder: string, root: string, options: Options) => Promise<void>) =>
  createBuilder<Options>(async (options, context): Promise<BuilderOutput> => {
    const define = { ...options.define, TEXTS_VERSION: JSON.stringify(await versionOfTexts(context.workspaceRoot)) };
    const all = { ...(options as JsonObject), define };
    const run = await context.scheduleBuilder('@angular/build:application', all, { target: context.target });
    const output = await run.result;
    await run.stop();
    if (!output.success) return output;
    const folder = join(context.workspaceRoot, options.outputPath, 'browser');
    await finish?.(folder, context.workspaceRoot, options);
    await addContentPolicy(folder);
    return output;
  });

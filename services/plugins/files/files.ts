import { randomUUID } from 'node:crypto';
import { inScope, projectOf, requireRecordRight } from '../../backend/project-scope.ts';
import { hasPluginRight } from '../../backend/rights.ts';
import { Refusal, type Resource, uploadedFile } from '../../engine/resource.ts';

/** The pictures of projects and of drawings come with these: who may change them adds one. */
const PICTURES: Readonly<Record<string, readonly string[]>> = {
  projects: ['projects'],
  maps: ['maps', 'drawings', 'projects'],
};

export const files: Record<string, Resource> = {
  appletfiles: {
    record: 'AppletFile',
    parent: 'applets',
    isPublic: true,
    select(all, call) {
      const { fileName, tags } = call.query;
      const wanted = tags ? tags.split(',') : [];
      return inScope('appletfiles', all, call).filter(
        (file) =>
          (!fileName || file['fileName'] === fileName) &&
          (!wanted.length ||
            wanted.some((tag) =>
              String(file['tags'] ?? '')
                .split(',')
                .includes(tag),
            )),
      );
    },
    guard(right, file, call) {
      const applet = call.api.get('applets', file['appletId']);
      const owners = PICTURES[String(file['systemTags'])];
      const isPicture = right === 'create' && owners && hasPluginRight('edit', applet, call, ...owners);
      // Who builds pages adds files to them. Those of projects are none of theirs.
      const plugins = projectOf(file, call.api) ? ['media'] : ['media', 'objects', ...(owners ?? [])];
      if (!isPicture) requireRecordRight(right, file, applet, call, plugins);
    },
    actions: {
      'POST upload': (call) => {
        const { name, ...file } = uploadedFile(call);
        return { ...file, appletFileGuid: randomUUID(), fileName: name };
      },
      'POST uploadthumbnail': (call) => ({ thumbnailPath: uploadedFile(call)['filePath'] }),
    },
    // A file keeps its name and its place; what else the library shows of it comes with the upload.
    prepare: (file, _call, before) =>
      before ? { ...file, appletId: before['appletId'], fileName: before['fileName'] } : file,
    // An upload becomes one record, however often it is sent. Nobody changes another file by it.
    isSame(file, { api }) {
      const same = api.where('appletfiles', 'appletFileGuid', file['appletFileGuid'])[0];
      const isOther = (key: string) => (same?.[key] ?? null) !== (file[key] ?? null);
      if (same && ['appletId', 'systemTags', 'filePath'].some(isOther)) throw new Refusal(409, 'This is another file');
      return same;
    },
  },
};

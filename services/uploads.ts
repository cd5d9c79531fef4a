import { randomUUID } from 'node:crypto';
import { createWriteStream, mkdirSync } from 'node:fs';
import { extname, join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import multipart from '@fastify/multipart';
import statics from '@fastify/static';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { FILES, Refusal } from './engine/resource.ts';
import type { Json } from './engine/store.ts';

const FILE_TYPES = { image: 1, video: 2, audio: 3 } as const;
const DOCUMENT = 4;

/** Takes files in requests, and shows those that are stored. */
export async function addUploads(app: FastifyInstance, folder: string): Promise<void> {
  mkdirSync(folder, { recursive: true });
  await app.register(multipart, { limits: { fileSize: 100 * 2 ** 20 } });
  await app.register(statics, {
    root: folder,
    prefix: '/files/',
    decorateReply: false,
    // No stored file may run as a page of this origin.
    setHeaders(response, path) {
      response.header('x-content-type-options', 'nosniff');
      if (!path.endsWith('.pdf'))
        response.header('content-security-policy', "sandbox; default-src 'none'; style-src 'unsafe-inline'");
      const { name } = response.request.query as { name?: string };
      if (name) response.header('content-disposition', `inline; filename*=UTF-8''${encodeURIComponent(name)}`);
    },
  });
}

/** Stores the file that a request brings, and answers what the programs are told of it. */
export async function storeUpload(request: FastifyRequest, folder: string): Promise<Json> {
  const part = await request.file();
  if (!part) throw new Refusal(400, 'No file was sent');
  const ending = extname(part.filename).toLowerCase();
  const fileName = randomUUID() + ending.replace(/[^.a-z0-9]/g, '');
  await pipeline(part.file, createWriteStream(join(folder, fileName)));
  if (part.file.truncated) throw new Refusal(413, 'The file is too large');
  const kind = part.mimetype.split('/')[0] as keyof typeof FILE_TYPES;
  const name = part.filename.replaceAll('%22', '"'); // so browsers write it
  // Under its own name whoever downloads it finds it again. Pictures are shown, also by style rules, where a name could do harm.
  const filePath = `${FILES}/${fileName}${kind === 'image' ? '' : `?name=${encodeURIComponent(name)}`}`;
  const sign = `{origin}/pictures/file-${FILE_TYPES[kind] ? kind : 'document'}.svg`;
  const thumbnailPath = kind === 'image' ? filePath : sign;
  const fileType = FILE_TYPES[kind] ?? DOCUMENT;
  return { name, fileName, filePath, thumbnailPath, fileType, fileSize: part.file.bytesRead };
}

import { camelCase } from '../../records/key-case.ts';

/**
 * Bodies arrive with keys in either case; each one takes the spelling that the record already has. The last one wins. Select
 * boxes send ids as text. What is no record has no keys.
 */
export function withKnownKeys(body: unknown, known: object = {}): Record<string, unknown> {
  const spelling = new Map(Object.keys(known).map((key) => [key.toLowerCase(), key]));
  const record: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(Object(body) as object)) {
    const key = spelling.get(name.toLowerCase()) ?? camelCase(name);
    spelling.set(name.toLowerCase(), key);
    record[key] = key.endsWith('Id') && /^\d+$/.test(String(value)) ? Number(value) : value;
  }
  return record;
}

/** "Links.TargetObject,SEO" → { links: { targetObject: {} }, seo: {} } */
export interface Includes {
  [relation: string]: Includes;
}
export function readIncludes(text = ''): Includes {
  const nothing = () => Object.create(null) as Includes; // a request may name "__proto__"
  const includes = nothing();
  for (const path of text.split(',').filter(Boolean)) {
    let level = includes;
    for (const name of path.split('.')) level = level[camelCase(name.trim())] ??= nothing();
  }
  return includes;
}

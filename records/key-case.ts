// The API answers camelCase keys and is sent PascalCase ones.

/** "SubscriptionId" → "subscriptionId", "QRCode" → "qrCode", "SEO" → "seo". */
export const camelCase = (key: string): string =>
  key.replace(/^[A-Z]+(?=[A-Z][a-z]|$)|^[A-Z]/, (start) => start.toLowerCase());
const pascalCase = (key: string): string => key.charAt(0).toUpperCase() + key.slice(1);
export const inPascalCase = <T>(record: T): T => withKeys(record, pascalCase);
/** Renames the record's own keys. Records inside it stay as they were read. */
export const ownKeysInPascalCase = (record: object): object =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [pascalCase(key), value]));
export const inCamelCase = <T>(record: T): T => withKeys(record, camelCase);

function withKeys<T>(value: T, rename: (key: string) => string): T {
  if (Array.isArray(value)) return value.map((item) => withKeys(item, rename)) as T;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [rename(key), withKeys(item, rename)])) as T;
}

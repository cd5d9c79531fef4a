import type { Resource } from '../engine/resource.ts';

/** What comes with the system is called [Swedish, English]; everybody reads it in the language of their browser. */
export const inLanguage: NonNullable<Resource['derive']> = ({ name, description, ...record }, { language }) => {
  const say = (words: unknown) => (Array.isArray(words) ? words[language === 'sv' ? 0 : 1] : words) as unknown;
  return { ...record, name: say(name), description: say(description) };
};

/** Stored languages are cultures ("sv-SE") or, from older applets, a flag's code ("se", "gb", "de"). */
const BY_FLAG: Record<string, string> = { se: 'sv', gb: 'en', us: 'en', dk: 'da' };
const FLAGS: Record<string, string> = { sv: 'se', en: 'gb', da: 'dk', nb: 'no', nn: 'no' };
export type Dictionary = 'en' | 'sv';

/** A stored language as pages name theirs: "sv" for "sv-SE" and for "se". */
export function languageOf(stored: string | null | undefined): string {
  const language = (stored ?? '').split('-')[0]!.toLowerCase();
  return BY_FLAG[language] ?? language;
}

/** The dictionary that serves a stored language; English where there is none. */
export function dictionaryOf(stored: string | null | undefined): Dictionary {
  return languageOf(stored) === 'sv' ? 'sv' : 'en';
}

/** The country code of the flag that stands for a stored language, or '' without one. */
export function flagOf(stored: string | null | undefined): string {
  const [language = '', region] = (stored ?? '').toLowerCase().split('-');
  return region ?? FLAGS[language] ?? language;
}

/** The locale for dates and numbers, as far as their data is registered. Only Americans put the month before the day. */
export function localeOf(culture: string): string {
  return /^(sv|sv-.*|en|en-us)$/i.test(culture) ? culture : 'en-GB';
}

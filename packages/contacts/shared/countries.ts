import type { Dictionary } from '@velko/core/translation/language';
import type { ADDRESSES, AddressKind, Contact } from '@velko/records/contact';

/** By their ISO codes. */
const COUNTRIES = `
  AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW
  BY BZ CA CC CD CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH ER ES ET FI
  FJ FK FM FO FR GA GB GD GE GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU ID IE IL IM IN
  IO IQ IR IS IT JE JM JO JP KE KG KH KI KM KN KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME
  MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX MY MZ NA NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF
  PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX
  SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY UZ VA VC VE VG VI VN VU WF WS XK YE
  YT ZA ZM ZW`
  .trim()
  .split(/\s+/);
/** Made when the first country shows: each takes a phone some time. */
const names: Partial<Record<Dictionary, Intl.DisplayNames>> = {};

/** What is no code, an import's for example, stays as it is written. */
export function countryName(code: string, language: Dictionary): string {
  if (!/^[a-z]{2}$/i.test(code)) return code;
  return (names[language] ??= new Intl.DisplayNames(language, { type: 'region' })).of(code) ?? code;
}

/** To choose from by their names: first that of most contacts. */
export function countriesIn(language: Dictionary): { readonly code: string; readonly name: string }[] {
  const { compare } = new Intl.Collator(language);
  return COUNTRIES.map((code) => ({ code, name: countryName(code, language) })).sort(
    (a, b) => Number(b.code === 'SE') - Number(a.code === 'SE') || compare(a.name, b.name),
  );
}

/** A part of an address as people read it. */
export function addressPart(
  contact: Contact,
  key: (typeof ADDRESSES)[AddressKind][number],
  language: Dictionary,
): string {
  const text = String(contact[key] ?? '');
  return /countryCode$/i.test(key) ? countryName(text, language) : text;
}

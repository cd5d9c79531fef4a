/** What the editor's own Swedish lacks. */
export const SWEDISH: Readonly<Record<string, string>> = {
  'Class name': 'Klassnamn',
  'Lower Alpha': 'Små bokstäver',
  'Lower Greek': 'Grekiska bokstäver',
  'Lower Roman': 'Små romerska siffror',
  'Upper Alpha': 'Stora bokstäver',
  'Upper Roman': 'Stora romerska siffror',
  Paragraph: 'Stycke',
};

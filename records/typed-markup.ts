/** What was typed into a plain box and may hold markup: a text without any keeps its line breaks. */
export function typedMarkup(text: string | null | undefined): string {
  return !text || /<[a-z/!]/i.test(text) ? (text ?? '') : text.replace(/\r?\n/g, '<br>');
}

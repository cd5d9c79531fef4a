export function element<K extends keyof HTMLElementTagNameMap>(
  name: K | (string & {}),
  properties: Partial<HTMLElementTagNameMap[K]> = {},
  ...content: Node[]
): HTMLElementTagNameMap[K] {
  const made = Object.assign(document.createElement(name) as HTMLElementTagNameMap[K], properties);
  made.append(...content);
  return made;
}

export const styleSheet = (href: string) => element('link', { rel: 'stylesheet', href });

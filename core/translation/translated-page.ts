import { DestroyRef, DOCUMENT, inject } from '@angular/core';

/**
 * A browser that translates the page puts an element of its own in the place of each text. A text that changes later takes
 * its place back, and is translated again: else a calendar would stay at the days of the month before. For the whole
 * program, called once.
 */
export function changeTranslatedTexts(): void {
  const translations = new WeakMap<Node, Element>();
  const changed = new MutationObserver((changes) => {
    for (const { target } of changes) translations.get(target)?.replaceWith(target);
  });
  const replaced = new MutationObserver((changes) => {
    for (const { removedNodes, previousSibling } of changes) {
      const [text] = removedNodes;
      if (!(text instanceof Text && previousSibling instanceof HTMLFontElement)) continue;
      translations.set(text, previousSibling);
      changed.observe(text, { characterData: true });
    }
  });
  replaced.observe(inject(DOCUMENT).body, { childList: true, subtree: true });
  inject(DestroyRef).onDestroy(() => {
    replaced.disconnect();
    changed.disconnect();
  });
}

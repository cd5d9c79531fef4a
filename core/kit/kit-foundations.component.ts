import { Component } from '@angular/core';

interface Ink {
  readonly token: string;
  readonly use: string;
  readonly contrast: string;
}

/** Colours with the contrast that they really have, sizes, space, shape, and the buttons made of them. */
@Component({
  selector: 'kit-foundations',
  templateUrl: './kit-foundations.component.html',
  styleUrl: './kit-foundations.component.css',
})
export class KitFoundationsComponent {
  protected readonly inks = [
    ['text', 'Text'],
    ['muted', 'Secondary text'],
    ['accent', 'Links, marks, the filled button'],
    ['danger', 'What is wrong, what deletes'],
    ['success', 'What went well'],
    ['warning', 'Notices'],
    ['edge', 'Edges of fields'],
  ].map(([token, use]): Ink => ({ token: `--v-${token}`, use: use!, contrast: contrastOnPage(`--v-${token}`) }));
  protected readonly surfaces = ['ink', 'sunken', 'ground', 'surface', 'accent-tint', 'signal', 'line'];
  protected readonly sizes = ['3xl', '2xl', 'xl', 'lg', 'md', 'sm', 'xs'];
  protected readonly spaces = [1, 2, 3, 4, 5, 6, 7, 8];
  protected readonly corners = ['radius-sm', 'radius', 'radius-lg', 'radius-xl'];
  protected readonly shadows = ['shadow-sm', 'shadow', 'shadow-lg'];
}

/** How well a token reads on a white card, by the rule of the accessibility guidelines: text needs 4.5, edges 3. */
function contrastOnPage(token: string): string {
  const hex = getComputedStyle(document.documentElement).getPropertyValue(token).trim();
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const part = parseInt(hex.slice(start, start + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return (1.05 / (0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05)).toFixed(1);
}

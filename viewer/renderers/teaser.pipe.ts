import { Pipe, type PipeTransform } from '@angular/core';

const LENGTH = 100;

/** The start of a rich text, still HTML: <p [innerHTML]="object.description | teaser | html">. */
@Pipe({ name: 'teaser' })
export class TeaserPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    if (!html || html.length <= LENGTH) return html ?? '';
    return html.slice(0, LENGTH).replace(/(<[^>]*|&\w*|\s*)$/, '…'); // no half tag or character
  }
}

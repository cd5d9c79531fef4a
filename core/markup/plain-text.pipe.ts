import { Pipe, type PipeTransform } from '@angular/core';

/** What a rich text says, without its markup; its paragraphs become lines: {{ place.description | plainText }} */
@Pipe({ name: 'plainText' })
export class PlainTextPipe implements PipeTransform {
  transform(html: string | null | undefined): string {
    if (!html || !/[<&]/.test(html)) return html ?? '';
    const { body } = new DOMParser().parseFromString(html.replace(/<(br|\/(p|div|li|h\d))\b/gi, '\n$&'), 'text/html');
    for (const silent of body.querySelectorAll('script, style')) silent.remove();
    return body.textContent.trim();
  }
}

import { Pipe, type PipeTransform } from '@angular/core';

interface TextPart {
  readonly text: string;
  readonly isLink: boolean;
}
/** A web address; what closes its sentence does not belong to it. */
const ADDRESS = /(https?:\/\/[^\s<>"]*[^\s<>".,:;!?)'\]])/;

/** A message's text with the web addresses in it apart, to be shown as links. */
@Pipe({ name: 'textParts' })
export class TextPartsPipe implements PipeTransform {
  transform(text: string): TextPart[] {
    const parts = text.split(ADDRESS).map((part, index) => ({ text: part, isLink: index % 2 === 1 }));
    return parts.filter((part) => part.text);
  }
}

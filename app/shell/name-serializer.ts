import { DefaultUrlSerializer, type UrlTree } from '@angular/router';

/** Applets and pages have parentheses in their names, which the router would take for a place beside the page. */
export class NameSerializer extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    return super.parse(url.replaceAll('(', '%28').replaceAll(')', '%29'));
  }
}

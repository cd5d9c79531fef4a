import { inject, Injectable, signal } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import { AppGlobals } from '../session/app-globals';
import { AppletAddress } from './applet-address';

const TAGS = [
  'name="google-site-verification"',
  'name="description"',
  ...['og:type', 'og:url', 'og:title', 'og:description', 'og:image', 'twitter:card'].map((tag) => `property="${tag}"`),
];
const DESCRIPTION_LENGTH = 300;

/** The document's head, as search engines and other sites read it: it speaks of the applet and object shown. */
@Injectable({ providedIn: 'root' })
export class PageMetadata {
  private readonly globals = inject(AppGlobals);
  private readonly addresses = inject(AppletAddress);
  private readonly meta = inject(Meta);
  private readonly title = inject(Title);
  /** The page that has opened last: read out to those who don't see it. */
  readonly opened = signal('');

  clearMetaData(): void {
    this.title.setTitle('');
    document.head.querySelector('link[rel="shortcut icon"]')?.remove();
    for (const tag of TAGS) this.meta.removeTag(tag);
  }

  addMetaData(): void {
    this.clearMetaData();
    const applet = this.globals.applet();
    const object = this.globals.object();
    if (!applet) return;
    const shown = object ?? applet;
    this.title.setTitle(shown.seo?.title || shown.name);
    this.opened.set(shown.name);
    this.setIcon(applet.icon);
    this.add({ name: 'description' }, shown.seo?.description);
    this.add({ name: 'google-site-verification' }, applet.seo?.googleSiteVerificationCode);

    this.share('twitter:card', 'summary');
    this.share('og:type', 'article');
    this.share('og:url', this.addresses.published(applet, object?.url));
    this.share('og:title', shown.name);
    this.share('og:description', plainText(object?.description || applet.description));
    this.share('og:image', object?.coverImage || applet.coverImagePortrait);
  }

  /** For pages that are no object of the applet: about it, or in the place of one that can't be shown. */
  leaveObject(): void {
    this.globals.object.set(null);
    this.addMetaData();
  }

  private setIcon(href: string | null | undefined): void {
    if (!href) return;
    const link = Object.assign(document.createElement('link'), { type: 'image/png', href });
    link.setAttribute('rel', 'shortcut icon');
    document.head.append(link);
  }
  private share(property: string, content: string | null | undefined): void {
    this.add({ name: property.replace(':', '-'), property }, content);
  }
  private add(names: { name: string; property?: string }, content: string | null | undefined): void {
    if (content) this.meta.addTag({ ...names, content });
  }
}

function plainText(html: string | null | undefined): string {
  return (html ?? '').replace(/<[^>]*>/g, '').slice(0, DESCRIPTION_LENGTH);
}

import { templateAddress } from '@velko/viewer/styles/applet-look';

let look: Promise<unknown> | undefined;

/** What applets need and no other page: the look of objects, with which this settles, and the icons that records name. */
export function addAppletStyles(): Promise<unknown> {
  if (!look) void addLink('record-icons.css');
  return (look ??= addLink(templateAddress('object/object-base.css')));
}

function addLink(href: string): Promise<unknown> {
  const link = Object.assign(document.createElement('link'), { href, rel: 'stylesheet' });
  document.head.append(link);
  return new Promise((resolve) => (link.onload = link.onerror = resolve));
}

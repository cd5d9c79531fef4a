import { templateAddress } from './applet-look';

/** Adds a stylesheet to the page, once. Settles when it is there, or can't be had. */
function add(id: string, href: string): Promise<unknown> {
  const known = document.getElementById(id) as HTMLLinkElement | null;
  const link = known ?? Object.assign(document.createElement('link'), { id, rel: 'stylesheet', href });
  if (!known) document.head.append(link);
  return new Promise((resolve) => {
    if (link.sheet) resolve(link);
    for (const event of ['load', 'error']) link.addEventListener(event, resolve, { once: true });
  });
}

// What all applets share and no other page needs:
export const addObjectBase = () => add('ObjectBaseFile', templateAddress('object/object-base.css'));
/** The icons that only records name. */
export const addRecordIcons = () => add('RecordIconsFile', 'record-icons.css');

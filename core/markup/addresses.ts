const LINKS = /^(https?|ftp|mailto|tel):$/;
const FRAMES = /^https?:$/;

function check(address: string | null | undefined, allowed: RegExp): string | undefined {
  const text = address?.trim();
  if (!text) return undefined;
  try {
    // A part of an address belongs to this site, under whatever protocol the program itself runs.
    return allowed.test(new URL(text, 'https://this.site').protocol) ? text : undefined;
  } catch {
    return undefined;
  }
}

/** An address out of a record or a message, if a link may lead there; scripts and the like give undefined. */
export function linkAddress(address: string | null | undefined): string | undefined {
  return check(address, LINKS);
}
/** An address out of a record, if its page may be shown inside ours. */
export function frameAddress(address: string | null | undefined): string | undefined {
  return check(address, FRAMES);
}

import { type SchemaPath, validate } from '@angular/forms/signals';
import { required } from './required';

export const PROTOCOLS = ['http://', 'https://', 'ftp://', 'mailto:'] as const;
export type Protocol = (typeof PROTOCOLS)[number];

export function protocolOf(address: string): Protocol | undefined {
  return PROTOCOLS.find((protocol) => address.toLowerCase().startsWith(protocol));
}
/** As a web address it would lead to the site behind the "@". */
export function isEmail(address: string): boolean {
  return /^[^\s/@:]+@[^\s/@:]+$/.test(address);
}
/** What follows the protocol. */
export function restOf(address: string): string {
  return address.slice(protocolOf(address)?.length ?? 0);
}
/** An address as it is stored. The protocol comes before one that has none of its own. */
export function wholeAddress(text: string, protocol: Protocol): string {
  const address = text.trim();
  const whole = protocolOf(address) ? address : protocol + address;
  return restOf(whole) ? whole : '';
}

/** The rule for an address outside the system: there must be one, and a browser must understand it. */
export function externalAddress(path: SchemaPath<string>): void {
  const message = 'address-control.component.ts.Invalid url';
  required(path);
  validate(path, ({ value }) => {
    const isAddress = URL.canParse(value()) && !/\s/.test(value()); // browsers mend blanks, others don't
    return !value() || isAddress ? undefined : { kind: 'address', message };
  });
}

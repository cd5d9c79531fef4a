import type { Applet } from '@velko/records/applet';

/** Coupons are a plug-in of their own, which only switches them on here. */
export const hasCoupons = ({ plugins }: Applet): boolean =>
  !!plugins?.some(({ plugin }) => plugin?.selector === 'coupons');

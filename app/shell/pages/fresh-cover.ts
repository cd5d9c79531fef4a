/** A cover's address that no earlier visit has used: members change their pictures. */
export const freshCover = (address: string): string => `${address}?${Math.round(performance.timeOrigin)}`;

import type { ArticleResource } from './booking.ts';

/** A shop of an applet. Widgets find it by its name. */
export interface Shop {
  shopId: number;
  shopGuid: string;
  appletGuid: string;
  name: string;
  /** The register whose contacts are its customers. */
  contactRegisterGuid?: string | null;
  /** Where its letters come from. Only members get to know it, nor the frame of the letters. */
  emailAddress?: string | null;
  /** "$content" marks where the message goes. */
  emailTemplate?: string | null;
  /** What customers read after an order, on the screen and in their letter: see `orderMessage`. */
  orderConfirmationMessage?: string | null;
  createdDate?: string;
}

/** Goods are sold by the piece, a service is booked on a time. */
export const ArticleType = { Physical: 1, Service: 2 } as const;
export type ArticleType = (typeof ArticleType)[keyof typeof ArticleType];

export interface Article {
  articleId: number;
  articleGuid: string;
  shopId: number;
  articleNumber?: string | null;
  name: string;
  /** Either description may hold markup. */
  shortDescription?: string | null;
  description?: string | null;
  price?: number | null;
  articleType: ArticleType;
  /** A file's name below `filesBaseUrl`, or a whole address. */
  imageFilePath?: string | null;
  filesBaseUrl?: string | null;
  /** What is booked with it. */
  articleResources?: ArticleResource[];
  createdDate?: string;
}

/** "149.5 :-"; what costs nothing has no price to tell. */
export const priceText = (price: number | null | undefined): string => (Number(price) > 0 ? `${price} :-` : '');

/** Added up in hundredths: three at 19.9 make 59.7. */
export function totalPrice(lines: readonly { price?: number | null; quantity?: number | null }[]): number {
  const hundredths = lines.map(({ price, quantity }) => Math.round((price ?? 0) * (quantity ?? 0) * 100));
  return hundredths.reduce((sum, line) => sum + line, 0) / 100;
}

/*
 * Gives the café a page that holds nothing but the shop widget, with the shop's name in both
 * languages.
 */
import { type Page, widget } from '../pages.ts';

/**
 * The café's menu finds this page by its Swedish address, butik, so change both together.
 */
export const shopPage: Page = {
  url: ['butik', 'shop'],
  name: ['Butik', 'Shop'],
  icon: 'fa-shopping-basket',
  picture: 'shop-mug.svg',
  description: ['Muggar, kaffe, kajaker och bastu.', 'Mugs, coffee, kayaks and a sauna.'],
  views: 0.06,
  columns: [[widget('ecommerce', { shopName: 'Butiken på kajen' }, { shopName: 'Shop on the quay' })]],
};

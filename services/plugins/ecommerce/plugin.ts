/*
 * Registers the shop with the program: its records, one kind of applet, one widget and a sample
 * shop. Paired texts are Swedish first, then English. The samples are a function, so they are
 * built when it is called.
 */
import { inLanguages } from '../../sample/edition.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { ecommerce } from './ecommerce.ts';
import { quayShop } from './sample/quay-shop.ts';
import { shopRecords } from './sample/shop-sample.ts';

export const plugin: LocalPlugin = {
  api: ecommerce,
  kinds: [
    {
      selector: 'ecommerce',
      url: 'shops',
      name: ['Butik', 'E-commerce'],
      icon: 'fa-shopping-basket',
      description: ['Säljer varor och bokar tider.', 'Sells goods and books times.'],
    },
  ],
  widgets: [
    {
      selector: 'ecommerce-widget',
      name: ['Butik', 'Shop'],
      icon: 'fa-shopping-basket',
      defaultSettings: { shopName: null, header: '' },
    },
  ],
  samples: () => inLanguages([quayShop], shopRecords),
};

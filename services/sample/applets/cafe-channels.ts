/*
 * Describes the café's own domain, QR code, Facebook page and its two store apps as one object
 * with a key for each place. The café's sample spreads it into its published field together with
 * the promotion data, so a top-level key used in both would be overwritten by the promotion's. The
 * texts are in Swedish only, since what is published this way belongs to the applet's first
 * language.
 */
import type { Json } from '../../engine/store.ts';
import { pictureAddress } from '../applet-sample.ts';

/**
 * The names on the left take the addresses by position, so both lists must keep the same order.
 * The icon is a vector drawing, which is why one file can fill every icon size from 36 to 1024.
 */
const [icon, upright, wide] = ['cafe-icon.svg', 'cafe-cover-portrait.svg', 'cafe-cover-landscape.svg'].map(
  pictureAddress,
);
/**
 * Android gets all three screenshots, iOS only the first two.
 */
const [today, menu, findUs] = ['cafe-phone-today.png', 'cafe-phone-menu.png', 'cafe-phone-find-us.png'].map(
  pictureAddress,
);
/**
 * The slash at the end is needed: the privacy policy's address is made by adding a bare word
 * straight after it.
 */
const website = 'https://lotsen.example.com/';
/**
 * Both stores share this text, so an edit here changes the two listings at once. The line break in
 * the middle is part of the text.
 */
const description =
  'Dagens lunch, öppettiderna och vägen till kajen: hela caféet i fickan.\n' +
  'Ring och boka bord, och se när första båten går.';

/** Where the café is published, besides the portal. */
export const cafeChannels: Json = {
  domain: { domain: 'lotsen.localhost', layoutTemplateId: 2 },
  qrCode: { layoutTemplateId: 1 },
  facebook: { name: 'Café Lotsen', layoutTemplateId: 1 },
  android: {
    layoutTemplateId: 3,
    status: 3,
    downloadUrl: '{origin}/store',
    appId: 'com.example.cafe',
    version: '2.1.0',
    title: 'Café Lotsen',
    shortDescription: 'Het soppa, kalla räkor och hamnens bästa bänk.',
    description,
    typeOfApp: 'APPLICATION',
    category: 'FOOD_AND_DRINK',
    privacyPolicyUrl: `${website}integritet`,
    promotionVideoUrl: 'https://video.example.com/lotsen',
    websiteUrl: website,
    email: 'hej@lotsen.example.com',
    phone: '070-174 06 10',
    icon36: icon,
    icon48: icon,
    icon72: icon,
    icon96: icon,
    icon512: icon,
    screenLDpiPortrait: upright,
    screenLDpiLandscape: wide,
    screenMDpiPortrait: upright,
    screenMDpiLandscape: wide,
    screenHDpiPortrait: upright,
    screenHDpiLandscape: wide,
    mobileScreenShot1: today,
    mobileScreenShot2: menu,
    mobileScreenShot3: findUs,
    functionImage: wide,
  },
  ios: {
    layoutTemplateId: 6,
    status: 1,
    appId: 'com.example.ios.cafe',
    version: '1.0.0',
    name: 'Café Lotsen',
    subtitle: 'Lunch på kajen',
    category: 'FOOD_AND_DRINK',
    category2: 'TRAVEL',
    description,
    keywords: 'café, lunch, hamn, räkmacka',
    promotionalText: 'Nu med kanelbullar från klockan sex.',
    privacyPolicyUrl: `${website}integritet`,
    supportUrl: website,
    marketingUrl: website,
    icon60Double: icon,
    icon60Triple: icon,
    icon1024: icon,
    phoneScreen2208: upright,
    phoneScreenShot1: today,
    phoneScreenShot2: menu,
  },
};

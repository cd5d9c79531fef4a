import type { SingleRecordKind } from '../workspace/single-record';

/** A place where an applet and its objects are published. */
interface Channel {
  readonly applet: SingleRecordKind;
  readonly object: SingleRecordKind;
  /** What an object's form is headed by, and what a save says: translation keys. The portal's form has two headings. */
  readonly heading: string;
  readonly success: string;
}

/** The channels, by their plug-in's url without its "publishing-". */
export const channels = {
  portal: {
    applet: { resource: 'api/appletportals', record: 'AppletPortal' },
    object: { resource: 'api/appletobjectportals', record: 'AppletObjectPortal' },
    heading: '',
    success: 'publishing-portal.component.ts.The portal settings has been saved',
  },
  qr: {
    applet: { resource: 'api/appletqrcodes', record: 'AppletQRCode' },
    object: { resource: 'api/appletobjectqrcodes', record: 'AppletObjectQRCode' },
    heading: 'publishing-qr.component.html.Publish to QR-code',
    success: 'publishing-qr.component.ts.The QR code settings has been saved',
  },
  domain: {
    applet: { resource: 'api/appletdomains', record: 'AppletDomain' },
    object: { resource: 'api/appletobjectdomains', record: 'AppletObjectDomain' },
    heading: 'publishing-custom-domain.component.html.Publish to custom domain',
    success: 'publishing-custom-domain.component.ts.The domain settings has been saved',
  },
  ios: {
    applet: { resource: 'api/appletios', record: 'AppletIOS' },
    object: { resource: 'api/appletobjectios', record: 'AppletObjectIOS' },
    heading: 'publishing-ios.component.html.Publish to iOS',
    success: 'publishing-ios.component.ts.The iOS settings has been saved',
  },
  android: {
    applet: { resource: 'api/appletandroid', record: 'AppletAndroid' },
    object: { resource: 'api/appletobjectandroid', record: 'AppletObjectAndroid' },
    heading: 'publishing-android.component.html.Publish to Android',
    success: 'publishing-android.component.ts.The Android settings has been saved',
  },
  facebook: {
    applet: { resource: 'api/appletfacebook', record: 'AppletFacebook' },
    object: { resource: 'api/appletobjectfacebook', record: 'AppletObjectFacebook' },
    heading: 'publishing-facebook.component.html.Publish to Facebook',
    success: 'publishing-facebook.component.ts.The Facebook settings has been saved',
  },
} as const satisfies Record<string, Channel>;

export type ChannelName = keyof typeof channels;

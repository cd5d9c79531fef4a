/** The pictures of one kind that a store asks for. Names and prompts are translation keys. */
export interface PictureSection {
  readonly name: string;
  readonly prompt: string;
  readonly look: 'icons' | 'screens' | 'shots' | 'wide';
  /** One for each kind of device, where they differ. */
  readonly tabs: readonly {
    readonly name?: string;
    /** By the listing's field that holds a picture's address: what the picture must be. */
    readonly pictures: Readonly<Record<string, string>>;
  }[];
}

const ICONS = {
  name: 'store-listing.component.html.Icons',
  prompt: 'store-listing.component.html.Click to upload icon',
  look: 'icons',
} as const;
const SCREENS = {
  name: 'store-listing.component.html.Start screens',
  prompt: 'store-listing.component.html.Click to upload start screen',
  look: 'screens',
} as const;
const SHOTS = { prompt: 'store-listing.component.html.Click to upload screen shot', look: 'shots' } as const;

export const androidPictures: readonly PictureSection[] = [
  {
    ...ICONS,
    tabs: [
      {
        pictures: {
          Icon36: '36 x 36 px',
          Icon48: '48 x 48 px',
          Icon72: '72 x 72 px',
          Icon96: '96 x 96 px',
          Icon512: '512 x 512 px',
        },
      },
    ],
  },
  {
    ...SCREENS,
    tabs: [
      {
        pictures: {
          ScreenLDpiPortrait: '320 x 426 px',
          ScreenLDpiLandscape: '426 x 320 px',
          ScreenMDpiPortrait: '320 x 470 px',
          ScreenMDpiLandscape: '470 x 320 px',
          ScreenHDpiPortrait: '480 x 640 px',
          ScreenHDpiLandscape: '640 x 480 px',
          ScreenXHDpiPortrait: '720 x 960 px',
          ScreenXHDpiLandscape: '960 x 720 px',
        },
      },
    ],
  },
  {
    ...SHOTS,
    name: 'store-listing.component.html.Screen shots',
    tabs: [
      {
        name: 'store-listing.component.html.Mobile',
        pictures: {
          MobileScreenShot1: '1242 x 2208 px',
          MobileScreenShot2: '1242 x 2208 px',
          MobileScreenShot3: '1242 x 2208 px',
          MobileScreenShot4: '1242 x 2208 px',
        },
      },
      {
        name: 'store-listing.component.html.Tablet',
        pictures: {
          TabletScreenShot1: '2048 x 2732 px',
          TabletScreenShot2: '2048 x 2732 px',
          TabletScreenShot3: '2048 x 2732 px',
          TabletScreenShot4: '2048 x 2732 px',
        },
      },
    ],
  },
  {
    name: 'store-listing.component.html.Function image',
    prompt: 'store-listing.component.html.Click to upload function image',
    look: 'wide',
    tabs: [{ pictures: { FunctionImage: '1024 x 500 px' } }],
  },
];

export const iosPictures: readonly PictureSection[] = [
  {
    ...ICONS,
    tabs: [
      {
        pictures: {
          Icon29: '29 x 29 px',
          Icon29Double: '29 x 29 px @2',
          Icon40: '40 x 40 px',
          Icon40Double: '40 x 40 px @2',
          Icon50: '50 x 50 px',
          Icon50Double: '50 x 50 px @2',
          Icon57: '57 x 57 px',
          Icon57Double: '57 x 57 px @2',
          Icon60: '60 x 60 px',
          Icon60Double: '60 x 60 px @2',
          Icon60Triple: '60 x 60 px @3',
          Icon72: '72 x 72 px',
          Icon72Double: '72 x 72 px @2',
          Icon76: '76 x 76 px',
          Icon76Double: '76 x 76 px @2',
          Icon1024: '1024 x 1024 px',
        },
      },
    ],
  },
  {
    ...SCREENS,
    tabs: [
      {
        name: 'store-listing.component.html.iPad',
        pictures: {
          PadScreenLandscape: '1024 x 768 px',
          PadScreenLandscapeDouble: '2048 x 1536 px',
          PadScreenPortrait: '768 x 1024 px',
          PadScreenPortraitDouble: '1536 x 2048 px',
        },
      },
      {
        name: 'store-listing.component.html.iPhone',
        pictures: {
          PhoneScreen480: '320 x 480 px',
          PhoneScreen960: '640 x 960 px',
          PhoneScreen1136: '640 x 1136 px',
          PhoneScreen1334: '750 x 1334 px',
          PhoneScreen2208: '1242 x 2208 px',
          PhoneScreenLandscape: '2208 x 1242 px',
        },
      },
    ],
  },
  {
    ...SHOTS,
    name: 'store-listing.component.html.Screen shots and previews',
    tabs: [
      {
        name: 'store-listing.component.html.iPhone',
        pictures: {
          PhoneScreenShot1: '1242 x 2208 px',
          PhoneScreenShot2: '1242 x 2208 px',
          PhoneScreenShot3: '1242 x 2208 px',
          PhonePreview1: '.mp4',
          PhonePreview2: '.mp4',
        },
      },
      {
        name: 'store-listing.component.html.iPad',
        pictures: {
          PadScreenShot1: '2048 x 2732 px',
          PadScreenShot2: '2048 x 2732 px',
          PadScreenShot3: '2048 x 2732 px',
          PadPreview1: '.mp4',
          PadPreview2: '.mp4',
        },
      },
    ],
  },
];

// What the build makes, and from what. README.md tells how to add to it.
//
// A shape is 'fill/NAME', 'bold/NAME' or 'regular/NAME' of the icon set, or 'own/NAME' for svg/NAME.svg; shapes
// joined by + are drawn over each other. Things are filled, signs and arrows are bold lines.

/**
 * White pictures that the app tints, by file name. Options:
 * points: the usual size, a number or [width, height] (24); zoom: size of the shape's grid against the picture (1.12);
 * fill: in place of zoom, how much of the picture the shape spans.
 */
export const icons = {
  // Bottom tabs
  home: ['fill/house'],
  favourites: ['fill/star'],
  ico_menu_station: ['own/station'],
  purchases: ['fill/ticket'],
  myOrvel: ['fill/user'],
  settings: ['fill/gear-six'],

  // Ways to travel
  'l-train': ['fill/train'],
  's-train': ['fill/train-simple'],
  'express-train': ['fill/train-regional'],
  tram: ['fill/tram', { zoom: 0.92 }],
  metro: ['fill/subway', { zoom: 0.92 }],
  bus: ['fill/bus'],
  car: ['fill/car'],
  cycling: ['fill/bicycle'],
  walk: ['bold/person-simple-walk+fill/person-simple-walk'],
  'passenger-sitting': ['own/passenger-sitting', { points: [14, 20], fill: 0.96 }],
  'passenger-standing': ['own/passenger-standing', { points: [8, 20], fill: 0.96 }],

  // Places and actions
  'tavik-logo': ['own/tavik-logo', { points: 30, fill: 0.9 }],
  location: ['fill/map-pin'],
  search: ['bold/magnifying-glass'],
  switch: ['bold/arrows-down-up', { points: 40, zoom: 0.7 }],
  reload: ['bold/arrow-clockwise'],
  options: ['bold/sliders-horizontal'],
  favorite: ['fill/star', { points: 34 }],
  'star-round-outline': ['bold/star', { points: 34 }],
  bell: ['fill/bell'],
  'bell-outline': ['bold/bell'],
  calendar: ['bold/calendar-dots'],
  check: ['bold/check'],
  close: ['bold/x', { zoom: 1.25 }],
  bin: ['bold/trash', { points: [14, 18], fill: 0.98 }],
  eye: ['fill/eye'],
  'back-arrow': ['bold/arrow-left'],
  'arrow-left': ['bold/caret-left'],
  'arrow-right': ['bold/caret-right'],
  'arrow-up': ['bold/caret-up'],
  'arrow-down': ['bold/caret-down'],

  // Messages
  warning: ['fill/warning', { points: [24, 20], fill: 0.98 }],
  'warning-2': ['fill/warning-circle'],
  roadwork: ['fill/traffic-cone'],
  'happy-face': ['bold/smiley'],
  'sad-face': ['bold/smiley-sad'],
  'confused-face': ['bold/smiley-meh'],
  'ticketing-status-smile': ['regular/smiley', { points: 72 }],
  'ticketing-status-sad': ['regular/smiley-sad', { points: 72 }],
  'refund-fill': ['fill/hand-coins'],

  // Ways to reach customer service
  phoneContact: ['fill/phone'],
  messengerContact: ['fill/chat-centered-dots'],
  whatsApp: ['fill/chat-circle-text'],

  // Ticket kinds
  'tickets/standard': ['fill/ticket'],
  'tickets/vimo': ['fill/backpack'],
  'tickets/large-family': ['fill/users-three'],
  'tickets/journalist': ['fill/newspaper'],
  'tickets/low-income': ['fill/piggy-bank'],
  'tickets/military': ['fill/shield-chevron'],
  'tickets/pet': ['fill/paw-print'],
  'tickets/weekend': ['fill/sun-horizon'],
  'tickets/child': ['fill/baby'],
  'tickets/seniors': ['own/senior'],
  'tickets/airport': ['fill/airplane-tilt'],
  'tickets/bike': ['fill/bicycle'],
  'tickets/class': ['fill/armchair'],
  'tickets/pass': ['fill/cards'],
  'tickets/parking': ['fill/letter-circle-p'],
};

/**
 * Glyphs of the icon font in the order of their records. width: advance width (1024); fill: as above (0.9);
 * layers: keep the drawing's parts as layers of their own; fills: one colour and one code point a layer.
 */
export const glyphs = [
  { name: 'PassengerSitting', code: 0xe9f8, width: 724, shape: 'own/passenger-sitting', fill: 0.84 },
  { name: 'expiredticket', code: 0xe9f7, shape: 'own/expired-ticket', layers: true },
  { name: 'PassengerStanding', code: 0xe9f9, width: 290, shape: 'own/passenger-standing', fill: 0.98 },
  { name: 'sad-face', code: 0xe9f4, width: 1010, shape: 'bold/smiley-sad' },
  { name: 'happy-face', code: 0xe9f5, width: 1010, shape: 'bold/smiley' },
  { name: 'tl-desk', code: 0xe900, shape: 'own/ticket-desk' },
  { name: 'tl-machine', code: 0xe901, shape: 'own/ticket-machine' },
  { name: 'tl-online', code: 0xe902, shape: 'own/ticket-online' },
  { name: 'conversation', code: 0xe903, width: 724, shape: 'fill/chats' },
  { name: 'facebook', code: 0xe904, width: 724, shape: 'fill/users' },
  { name: 'google', code: 0xe905, width: 724, shape: 'fill/globe-simple' },
  { name: 'instagram', code: 0xe906, width: 724, shape: 'fill/camera' },
  { name: 'phone', code: 0xe907, width: 724, shape: 'fill/phone' },
  { name: 'twitter', code: 0xe908, width: 724, shape: 'fill/megaphone-simple' },
  {
    name: 'bancontact',
    code: 0xe909,
    width: 724,
    shape: 'own/bank-card',
    layers: true,
    fills: ['rgb(0, 76, 129)', 'rgb(255, 218, 26)', 'rgb(0, 76, 129)'],
  },
  { name: 'bin', code: 0xea00, shape: 'bold/trash' },
  { name: 'edit', code: 0xea01, shape: 'bold/pencil-simple' },
  { name: 'tavik-logo', code: 0xea02, shape: 'own/tavik-logo' },
  { name: 'share', code: 0xea03, shape: 'bold/export' },
  { name: 'comment', code: 0xea04, shape: 'fill/chat-centered-dots' },
];

/** The colours that the drawings in images/ name with a $, by variant. */
export const palettes = {
  light: {
    ink: '#0f3054',
    blue: '#0065AE',
    sky: '#B3D1E7',
    mist: '#E3EEF7',
    paper: '#ffffff',
    orange: '#FC5400',
    sun: '#ffd046',
    operator: '#0065AE',
  },
  dark: {
    ink: '#DCE9F5',
    blue: '#33A8F0',
    sky: '#3B6C92',
    mist: '#1B3348',
    paper: '#2C3E50',
    orange: '#FC5F0A',
    sun: '#ffd046',
  },
};

/** The people and the train of the home banner look alike in both variants. */
const crowd = {
  train: '#ffffff',
  band: '#B3D1E7',
  glass: '#17476F',
  jersey: '#2C86C4',
  jerseyDark: '#1F6FA8',
  sunDark: '#E8B52A',
  orangeDark: '#D94700',
  case: '#7FB8E0',
  trouser: '#0f3054',
  shoe: '#091337',
  steel: '#C9D6E2',
  ink: '#0f3054',
};

const inBothThemes = (name, drawing, size) => ({
  drawing,
  size,
  light: `images/${name}Light.png`,
  dark: `images/${name}Dark.png`,
});
const card = (name, drawing, size, colours) => ({
  drawing,
  size,
  light: `icons/payment-cards/${name}.png`,
  set: { light: colours },
});
const cardSize = [345, 187];
const [firstBrand, secondBrand, thirdBrand] = [
  { card: '#0065AE', shade: '#0A5591' },
  { card: '#3a3a3a', shade: '#2B2B2B' },
  { card: '#006616', shade: '#00560F' },
];

/**
 * Coloured pictures: the drawing in images/, its size in points, the file of its light and of its dark variant (one
 * file alone serves both themes), and in `set` colours that the palettes lack. scale: pixels a point (3).
 */
export const images = [
  // Home banner and its tutorial
  {
    ...inBothThemes('cityBackground', 'city', [580, 80]),
    set: {
      light: { far: '#2E84C0', near: '#539CCF', window: '#ffd046' },
      dark: { far: '#2488C6', near: '#156A9F', window: '#ffd046' },
    },
  },
  {
    scale: 2,
    ...inBothThemes('backgroundImagePeople', 'people', [670, 250]),
    set: {
      light: {
        ...crowd,
        hill: '#1F77B8',
        bed: '#0f3054',
        rail: '#8FB4D3',
        platform: '#0065AE',
        edge: '#ffd046',
      },
      dark: {
        ...crowd,
        train: '#D3DFEA',
        band: '#8FB4D3',
        hill: '#0F527D',
        bed: '#0B2A40',
        rail: '#6C8AA3',
        platform: '#202122',
        edge: '#ffd046',
      },
    },
  },
  { drawing: 'pointer', size: [60, 60], light: 'images/pointer.png' },

  // Scenes
  inBothThemes('accountActivation', 'account-activation', [160, 130]),
  inBothThemes('passwordconfirmation', 'password', [160, 130]),
  inBothThemes('signupcomplete', 'sign-up', [160, 130]),
  inBothThemes('accountLogo', 'account', [132, 104]),
  { drawing: 'travel-settings', size: [188, 186], light: 'images/myOrvelTravelSettingsLogo.png' },
  inBothThemes('emptyActivePurchases', 'empty-active', [240, 170]),
  inBothThemes('emptyExpiredPurchases', 'empty-expired', [240, 170]),
  inBothThemes('favouriteTrips', 'favourites', [93, 77]),
  inBothThemes('countryMap', 'country-map', [240, 176]),

  // Tickets
  {
    drawing: 'expired-ticket',
    size: [162, 162],
    light: 'images/expired-ticket-light.png',
    dark: 'images/expired-ticket-dark.png',
    set: {
      light: { ground: '#ffffff', faded: '#DEDEDE', mark: '#8C8C8C' },
      dark: { ground: '#2C2C2E', faded: '#47474B', mark: '#B3B3B3' },
    },
  },
  { drawing: 'pass-wave-top', size: [400, 10], light: 'images/pass-wave-top.png' },
  { drawing: 'pass-wave-bottom', size: [400, 10], light: 'images/pass-wave-bottom.png' },
  {
    drawing: 'pass-item',
    size: [30, 20],
    light: 'images/pass-item-blue.png',
    set: { light: { item: '#0065AE' } },
  },
  {
    drawing: 'pass-item',
    size: [30, 20],
    light: 'images/pass-item-grey.png',
    set: { light: { item: '#a9a9b1' } },
  },

  // Icons with colours of their own
  { drawing: 'error-triangle', size: [30, 26], scale: 4, light: 'icons/error-triangle.png' },
  {
    drawing: 'payment',
    size: [30, 30],
    scale: 4,
    light: 'icons/payment-light.png',
    dark: 'icons/payment-dark.png',
  },
  { drawing: 'sofa', size: [30, 30], scale: 4, light: 'icons/sofa-light.png', dark: 'icons/sofa-dark.png' },

  // Payment cards
  card('visa-front-side', 'card-front', cardSize, firstBrand),
  card('visa-back-side', 'card-back', cardSize, firstBrand),
  card('visa-logo', 'card-logo-vi', [50, 16]),
  card('visa-cvc-line', 'card-code-line', [100, 16]),
  card('mastercard-front-side', 'card-front', cardSize, secondBrand),
  card('mastercard-back-side', 'card-back', cardSize, secondBrand),
  card('mastercard-logo', 'card-logo-mc', [48, 30]),
  card('mastercard-cvc-line', 'card-code-line', [100, 16]),
  card('americanexpress-front-side', 'card-front-code', cardSize, thirdBrand),
  card('chip', 'card-chip', [30, 24]),

  // The app's own icons
  { drawing: 'app-icon', size: [1024, 1024], scale: 1, opaque: true, light: 'app/icon.png' },
  { drawing: 'app-icon-foreground', size: [1024, 1024], scale: 1, light: 'app/adaptive-foreground.png' },
  { drawing: 'app-icon-foreground', size: [1024, 1024], scale: 1, light: 'app/adaptive-monochrome.png' },
  { drawing: 'app-icon-foreground', size: [512, 512], scale: 1, light: 'app/splash-logo.png' },
  { drawing: 'favicon', size: [48, 48], scale: 1, light: 'app/favicon.png' },
];

const typeface = '@expo-google-fonts/figtree';
export const faceLicence = `${typeface}/LICENSE_FONT`;
export const faces = {
  book: `${typeface}/400Regular/Figtree_400Regular.ttf`,
  bookItalic: `${typeface}/400Regular_Italic/Figtree_400Regular_Italic.ttf`,
  medium: `${typeface}/500Medium/Figtree_500Medium.ttf`,
  bold: `${typeface}/700Bold/Figtree_700Bold.ttf`,
};

/** What the typefaces keep: Latin, Latin Extended-A, Romanian, capital sharp s, punctuation, signs and arrows. */
export const letters = [
  [0x20, 0x7e],
  [0xa0, 0x17f],
  [0x218, 0x21b],
  [0x1e9e, 0x1e9e],
  [0x2009, 0x2044],
  [0x20ac, 0x20ac],
  [0x2122, 0x2122],
  [0x2190, 0x2193],
  [0x2212, 0x2265],
];

import { readFileSync } from 'node:fs';
import { type LanguageCode, SUPPORTED_LANGUAGES } from '../languages';
import de from './de.json';
import en from './en.json';
import fr from './fr.json';
import nl from './nl.json';

interface Table {
  [name: string]: string | Table;
}
type Texts = Record<string, string>;

const flatten = (table: Table, path = ''): Texts =>
  Object.entries(table).reduce<Texts>(
    (texts, [name, value]) =>
      Object.assign(
        texts,
        typeof value === 'object' ? flatten(value, `${path}${name}.`) : { [path + name]: value },
      ),
    {},
  );

const tables: Record<LanguageCode, Texts> = {
  en: flatten(en),
  nl: flatten(nl),
  fr: flatten(fr),
  de: flatten(de),
};

/**
 * The texts with blanks at an end (screens join texts without a separator), the languages where they have
 * them, and the blanks around "_" for the words. A text without words shows as nothing.
 */
const BLANKS: [key: string, languages: string, shape: string][] = [
  ['checkout.loginWarning.loginMessage', 'fr', '_ '],
  ['myorvel.account.activationLabel', 'en nl de', ' _'],
  ['myorvel.account.activationText', 'fr de', '_ '],
  ['myorvel.account.privacyAgreement.privacyConfidentialityPolicy', 'de', ' _'],
  ['myorvel.account.resetSpam', 'de', ' _'],
  ['myorvel.account.resetTextEnd', 'de', ' _'],
  ['payments.errors.onPaymentStart', 'nl', '_ '],
  ['payments.errors.undefined', 'nl de', '_ '],
  ['purchases.accessibility.ticketFetchMore', 'en nl fr de', '_ '],
  ['purchases.comingSoonAlert.description', 'en', '_ '],
  ['purchases.initFailed', 'nl', '_ '],
  ['purchases.kolvo.card.useCard', 'en nl fr de', '_ '],
  ['purchases.kolvo.kolvoRequired.quote', 'en nl fr de', '_ '],
  ['purchases.parking.accessibility.searchLabel', 'nl', '_ '],
  ['purchases.receivableAlertMessages.pass.reimburse', 'en', '_ '],
  ['purchases.ridesUsed', 'fr', '_ '],
  ['purchases.signInRequired.signInNotification', 'en nl fr de', '_ '],
  ['purchases.ticketTo', 'fr', '_ '],
  ['routeplanner.accessibility.tripDetail.departe', 'de', '_ '],
  ['routeplanner.accessibility.tripDetail.estimatedArrival', 'de', '_ '],
  ['settings.accessibility.step1', 'en nl fr de', ' _'],
  ['settings.accessibility.step2', 'en nl fr de', ' _'],
  ['settings.accessibility.step3', 'en nl fr de', ' _'],
  ['settings.apiErrors.ORVELLOGIN_1', 'en', '_ '],
  ['settings.signOut', 'en fr', ' _'],
  ['stationsSearch.depart', 'en fr', '_ '],
  ['stationsSearch.trainsFrom', 'en', '_ '],
  ['stationsSearch.trainsTo', 'en', '_ '],
  ['tickets.passDescrPendingPartTwo', 'en nl fr de', ' _'],
  ['tickets.passDescrSuccessPartOne', 'en fr', '_ '],
  ['tickets.passDescrSuccessPartTwo', 'en nl fr', ' _'],
  ['tickets.stalloTicket.date', 'fr', '_ '],
  ['tickets.stalloTicket.kolvoCard', 'fr', '_ '],
  ['tickets.stalloTicket.pariking', 'fr', '_ '],
  ['tickets.stalloTicket.stationName', 'fr', '_ '],
  ['voucher.acceptTermsConditions.description', 'fr', '_ '],
  ['voucher.claimVoucher.and', 'en nl fr de', ' _ '],
  ['voucher.claimVoucher.intro', 'nl fr de', '_ '],
  ['voucher.claimVoucher.issuedBy', 'en', '_ '],
  ['voucher.claimVoucher.issuer', 'en', '_ '],
  ['voucher.claimVoucher.journey', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.messages.outOfValidity', 'en', '_ '],
  ['voucher.claimVoucher.new', 'nl', '_ '],
  ['voucher.claimVoucher.seeOtherVoucher', 'nl', '_ '],
  ['voucher.claimVoucher.statuses.text.claimed', 'fr', '_ '],
  ['voucher.claimVoucher.statuses.text.invalid', 'en', ''],
  ['voucher.claimVoucher.useVoucher.call', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.useVoucher.cancelTrip', 'en nl fr de', '_  '],
  ['voucher.claimVoucher.useVoucher.form', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.useVoucher.stopsInRange', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.useVoucher.trivoCustomerCareCancelMessage', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.useVoucher.trivoTicketFooterMessage', 'en de', '_ '],
  ['voucher.claimVoucher.validateDates', 'en nl fr de', '_ '],
  ['voucher.claimVoucher.voucherCode', 'en nl fr de', '_ '],
  ['voucher.overview.numberOfRides', 'fr', '_ '],
  ['kolvo.kolvoRequired.quote', 'en nl fr de', '_ '],
  ['kolvo.signInRequired.description', 'en', '_ '],
];

const translated = SUPPORTED_LANGUAGES.filter((language) => language !== 'en');

const placeholders = (text = '') => [...new Set(text.match(/\{\{\w+\}\}/g))].sort();

it.each(translated)('has the same texts in English and %s', (language) => {
  expect(Object.keys(tables[language]).sort()).toEqual(Object.keys(tables.en).sort());
});

it.each(translated)('takes the same values in English and %s', (language) => {
  const expected = Object.keys(tables[language]).map((key) => [key, placeholders(tables.en[key])]);
  const values = Object.fromEntries(expected);
  // The partner's product is named in the text itself.
  values['voucher.claimVoucher.useVoucher.tecDescription'] = [];
  // French and German write their own unit for hours.
  if (language !== 'nl') values['routeplanner.dates.travelTimeH'] = ['{{hours}}', '{{minutes}}'];

  expect(
    Object.fromEntries(Object.entries(tables[language]).map(([key, text]) => [key, placeholders(text)])),
  ).toEqual(values);
});

it('speaks the languages of the page that loads the app', () => {
  const page = readFileSync('public/index.html', 'utf8');
  const told = [...page.matchAll(/(\w\w): \{\s+waits:/g)].map(([, language]) => language);
  const chosenFrom = page.match(/en(\|\w\w)+/)?.[0].split('|');
  const languages = [...SUPPORTED_LANGUAGES].sort();

  expect([told.sort(), chosenFrom?.sort()]).toEqual([languages, languages]);
});

it.each(SUPPORTED_LANGUAGES)('holds plain texts of one line in %s', (language) => {
  const faults = Object.entries(tables[language]).filter(([, text]) =>
    /[<>&{}\p{Cc}\u2028\u2029]/u.test(text.replace(/\{\{\w+\}\}|%\{\w+\}/g, '')),
  );

  expect(faults).toEqual([]);
});

it.each(SUPPORTED_LANGUAGES)('begins or ends a text with a blank only where it belongs in %s', (language) => {
  const blanks = Object.entries(tables[language])
    .map(([key, text]) => [key, text.replace(/\S(.*\S)?/, '_')])
    .filter(([, shape]) => shape !== '_');
  const expected = BLANKS.filter(([, languages]) => languages.split(' ').includes(language));

  expect(Object.fromEntries(blanks)).toEqual(
    Object.fromEntries(expected.map(([key, , shape]) => [key, shape])),
  );
});

it('keeps French signs on the line of their word', () => {
  expect(Object.entries(tables.fr).filter(([, text]) => / [:;?!»]|« /.test(text))).toEqual([]);
});

it.each([
  'payments.card.defaultCVC',
  'payments.card.defaultCardNumber',
  'purchases.accessibility.ticketLabel',
  'settings.support.customerService.phoneNumber',
  'settings.support.customerService.visiblePhoneNumber',
  'settings.support.vigiloValue',
  'stations.distance',
])('holds the same %s in every language', (key) => {
  expect(SUPPORTED_LANGUAGES.map((language) => tables[language][key])).toEqual(
    SUPPORTED_LANGUAGES.map(() => tables.en[key]),
  );
});

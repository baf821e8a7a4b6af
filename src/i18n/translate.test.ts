import { setI18nConfig, translate, withColon } from './translate';

afterEach(() => setI18nConfig('en'));

test('fills in the values of the caller and of the operator', () => {
  expect(
    translate('global.bottomNavigation.accessibility.tabHintLabel', { tabIndex: 1, numberOfTabs: 5 }),
  ).toBe('Tab 1 of 5');
  expect(translate('global.bottomNavigation.myORVEL')).toBe('My ORVEL');
});

jest.mock('./texts/fr.json', () => ({ ...jest.requireActual('./texts/fr.json'), calendar: {} }));

test('speaks the language chosen last, and English where that has no text', async () => {
  await Promise.all([setI18nConfig('de'), setI18nConfig('fr')]);
  expect(translate('global.bottomNavigation.home')).toBe('Accueil');
  expect(translate('calendar.selectedDate', { date: 'x' })).toBe('Selected date: x');
});

test.each([
  ['en', 'Time:'],
  ['fr', 'Time\u00a0:'],
] as const)('sets the colon after a label as in %s', async (language, expected) => {
  await setI18nConfig(language);
  expect(withColon('Time')).toBe(expected);
});

test('a key that came from a service falls back to the default text', () => {
  const defaults = [{ scope: 'global.errors.undefined' as const }];
  expect(translate('settings.apiErrors.NO_SUCH_CODE', { defaults })).toBe(
    translate('global.errors.undefined'),
  );
});

/*
 * Checks what the last tab shows and has read out: the notification count in its label, and the
 * settings when orvelEnabled is false.
 */
import { getTabBarViewModel } from './tabBarViewModel';

const settings = require('@/assets/icons/settings.png');

const account = { routeName: 'MyORVEL', orvelEnabled: true, numberOfTabs: 5, indexOfTab: 4 } as const;

test.each([
  [undefined, ''],
  [0, ''],
  [1, ' 1 item'],
  [12, ' 12 items'],
])('%s notifications are read out as "%s"', (numberOfNotifications, ending) => {
  const { title, accessibilityLabel } = getTabBarViewModel({ ...account, numberOfNotifications });
  expect(accessibilityLabel).toBe(title + ending);
});

test('the last tab holds the settings when there are no accounts, and tells its place', () => {
  // indexOfTab counts from zero, so index 1 of 2 tabs is announced as "Tab 2 of 2".
  const tab = getTabBarViewModel({ ...account, orvelEnabled: false, numberOfTabs: 2, indexOfTab: 1 });
  expect(tab).toEqual({
    title: 'Settings',
    imageSource: settings,
    accessibilityLabel: 'Settings',
    accessibilityHint: 'Tab 2 of 2',
  });
});

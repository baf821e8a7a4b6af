/** @jest-environment jsdom */
import { backButton } from './index.web';

/** Does something and waits until the page has moved that often through its history. */
const movesBy = (steps: number, act: () => void) =>
  new Promise<void>((resolve) => {
    let left = steps;
    const count = () => {
      left -= 1;
      if (left > 0) return;
      window.removeEventListener('popstate', count);
      resolve();
    };
    window.addEventListener('popstate', count);
    act();
  });

/** A press that a listener keeps: the page goes back and forward again. */
const pressBack = () => movesBy(2, () => window.history.back());

const isStillHere = () => window.history.state?.takesBack === true;

test('presses go to the latest listener first, and leave the page when nobody keeps them', async () => {
  const asked: string[] = [];
  const listener = (name: string, keeps: () => boolean) => () => {
    asked.push(name);
    return keeps();
  };
  let panelIsOpen = true;
  const releaseScreen = backButton.onPress(listener('screen', () => true));
  const releasePanel = backButton.onPress(listener('panel', () => panelIsOpen));
  window.dispatchEvent(new MouseEvent('click'));
  const entries = window.history.length;

  await pressBack();
  expect(asked.splice(0)).toEqual(['panel']);
  panelIsOpen = false;
  await pressBack();
  expect(asked.splice(0)).toEqual(['panel', 'screen']);
  releasePanel();
  await pressBack();
  expect(asked.splice(0)).toEqual(['screen']);
  expect(isStillHere()).toBe(true);
  expect(window.history.length).toBe(entries);

  releaseScreen();
  await movesBy(1, () => window.history.back());
  expect(isStillHere()).toBe(false);
});

test('leaving the app asks nobody', async () => {
  const listener = jest.fn(() => true);
  backButton.onPress(listener);
  window.dispatchEvent(new MouseEvent('click'));

  await movesBy(1, backButton.leaveApp);
  expect(listener).not.toHaveBeenCalled();
  expect(isStillHere()).toBe(false);
});

/** @jest-environment jsdom */
import { backButton } from './index.web';

/** A press of the browser's back button, and what the page does upon it. */
async function pressBack() {
  window.history.back();
  await new Promise((resolve) => setTimeout(resolve, 50));
}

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
  await pressBack();
  expect(isStillHere()).toBe(false);
});

test('leaving the app asks nobody', async () => {
  const listener = jest.fn(() => true);
  backButton.onPress(listener);
  window.dispatchEvent(new MouseEvent('click'));

  backButton.leaveApp();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(listener).not.toHaveBeenCalled();
  expect(isStillHere()).toBe(false);
});

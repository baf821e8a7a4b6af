/*
 * Renders the whole table with a real store and drives it as a finger or a screen reader would.
 * One helper draws the table and returns the mocked callbacks; another sends responder events to
 * the table's view. The tests then check which callbacks ran, whether the line shows, and how
 * often tiles were drawn.
 */
import { place } from '@catalogue/examples/places';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { setScreenReaderStatus } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { Tile } from './Tile';
import { TouchTable } from './TouchTable';

// Wraps the real Tile in a mock function: it draws as usual, but its calls can be counted.
jest.mock('./Tile', () => ({ Tile: jest.fn(jest.requireActual('./Tile').Tile) }));
// Keeps the tutorial's delays from running on real time.
jest.useFakeTimers();

const items = ['A', 'B', 'C'].map((name, index) => ({ id: name, index, name, location: place(name) }));

function show({ isScreenReaderOn = false, showTutorial = false }) {
  const store = createStore();
  store.dispatch(setScreenReaderStatus(isScreenReaderOn));
  const acts = {
    onTutorialEnd: jest.fn(),
    onTouchChange: jest.fn(),
    openRoutePlannerOnTilePress: jest.fn(),
    onPlanBetween: jest.fn(),
    navigateToSetFavoriteLocation: jest.fn(),
    deleteFavorites: jest.fn(),
  };
  render(
    <Provider store={store}>
      <TouchTable items={items} showTutorial={showTutorial} {...acts} />
    </Provider>,
  );
  return acts;
}

/** The table lies 400 down the page. */
const touch = (phase: string, x: number, y: number) =>
  fireEvent(screen.getByTestId('touchtable'), `responder${phase}`, {
    nativeEvent: { locationX: x, locationY: y, pageX: x + 24, pageY: y + 400 },
    // The release handler calls this, so the made-up event must have it.
    preventDefault: () => {},
  });
/**
 * The line is aria-hidden, and the query would pass over it without this option.
 */
const line = () => screen.queryByTestId('touchtable.arc', { includeHiddenElements: true });

test('a finger that moves within a tile draws no tile again', () => {
  const { onPlanBetween } = show({});
  touch('Grant', 20, 20);
  touch('Move', 20, 80);
  // The move to y 80 reached another tile and rightly drew the tiles again, so the count starts
  // only after it.
  jest.mocked(Tile).mockClear();
  for (let x = 21; x < 60; x++) touch('Move', x, 80);
  expect(Tile).not.toHaveBeenCalled();
  expect(line()).not.toHaveStyle({ opacity: 0 });

  touch('Release', 60, 80);
  expect(onPlanBetween).toHaveBeenCalledWith(place('A'), place('C'));
  expect(line()).toBeNull();
});

test("the first touch holds off Android's scroll view, which would take a fast drag", () => {
  show({});
  // fireEvent hands back what the handler returned.
  expect(touch('Grant', 20, 20)).toBe(true);
});

test('a screen reader gets buttons with actions, and a tooltip for a tutorial', () => {
  const acts = show({ isScreenReaderOn: true, showTutorial: true });
  expect(screen.getByText('Try me!')).toBeTruthy();
  expect(line()).toBeNull();
  // Three tiles give three buttons, because the dots of each are hidden from the screen reader.
  expect(screen.getAllByRole('button')).toHaveLength(items.length);

  const tile = screen.getByRole('button', { name: 'B' });
  fireEvent.press(tile);
  expect(acts.openRoutePlannerOnTilePress).toHaveBeenCalledWith(place('B'));
  expect(acts.onTutorialEnd).toHaveBeenCalled();
  fireEvent(tile, 'accessibilityAction', { nativeEvent: { actionName: 'delete' } });
  expect(acts.deleteFavorites).toHaveBeenCalledWith(items[1]);
  expect(acts.navigateToSetFavoriteLocation).not.toHaveBeenCalled();
});

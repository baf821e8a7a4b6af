import * as screen from 'expo-brightness';
import { AppState, type AppStateStatus } from 'react-native';
import { brightness } from '.';

jest.mock('expo-brightness');

let level: number;
let tell: (status: AppStateStatus) => void;
const aMoment = () => new Promise(setImmediate);

beforeEach(() => {
  level = 0.3;
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tell = listener as typeof tell;
    return { remove() {} } as ReturnType<typeof AppState.addEventListener>;
  });
  jest.mocked(screen.getBrightnessAsync).mockImplementation(async () => level);
  jest.mocked(screen.setBrightnessAsync).mockImplementation(async (value) => {
    level = value;
  });
});

test('the screen is bright while the app is looked at, and then as before', async () => {
  const levels: number[] = [];
  const note = async () => {
    await aMoment();
    levels.push(level);
  };
  const turn = (status: AppStateStatus) => {
    AppState.currentState = status;
    tell(status);
    return note();
  };
  const end = brightness.keepFull();
  await note();
  for (const status of ['inactive', 'background', 'active'] as const) await turn(status);
  end();
  await note();
  expect(levels).toEqual([1, 0.3, 0.3, 1, 0.3]);
});

test('a code that is closed while the brightness is still being read leaves the screen as it was', async () => {
  let read: (value: number) => void = () => {};
  jest.mocked(screen.getBrightnessAsync).mockReturnValue(new Promise((resolve) => (read = resolve)));
  const end = brightness.keepFull();
  await aMoment();
  end();
  read(0.3);
  await aMoment();
  expect(level).toBe(0.3);
});

test('a brightness that can not be read is left alone', async () => {
  jest.mocked(screen.getBrightnessAsync).mockRejectedValueOnce(new Error('no access'));
  const end = brightness.keepFull();
  await aMoment();
  end();
  await aMoment();
  expect(level).toBe(0.3);
  expect(screen.setBrightnessAsync).not.toHaveBeenCalled();
});

import { render } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { backButton } from '@/platform/backButton';
import { AndroidBackButtonListener } from './AndroidBackButtonListener';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('react-native/Libraries/Utilities/BackHandler', () =>
  jest.requireActual('react-native/Libraries/Utilities/BackHandler.android'),
);

const pressBack = () => DeviceEventEmitter.emit('hardwareBackPress');

test('a screen answers with its latest handler, after the dialog that lies over it', () => {
  const answers: string[] = [];
  const screenWith = (answer: string) => (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={() => answers.push(answer)} />
  );
  const { rerender } = render(screenWith('early'));
  const closeDialog = backButton.onPress(() => answers.push('dialog') > 0);
  rerender(screenWith('late'));

  pressBack();
  closeDialog();
  pressBack();
  expect(answers).toEqual(['dialog', 'late']);
});

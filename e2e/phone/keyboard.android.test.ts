import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';

test('a form has all its room again when the keyboard has gone', async () => {
  render(createElement(AboveKeyboard, null, createElement(Text, null, 'Form')));
  const area = () => screen.getByText('Form').parent?.parent ?? screen.root;
  const layout = { x: 0, y: 74, width: 360, height: 659 };
  await act(async () => void fireEvent(area(), 'layout', { persist: () => {}, nativeEvent: { layout } }));

  // With the end of what can be seen of the window: without a keyboard, that is where the system's bar begins.
  const tell = (event: string, screenY: number) =>
    act(async () => void DeviceEventEmitter.emit(event, { duration: 0, endCoordinates: { screenY } }));
  const room = () => StyleSheet.flatten(area().props.style).paddingBottom;
  await tell('keyboardDidShow', 443);
  expect(room()).toBe(290);
  await tell('keyboardDidHide', 685);
  expect(room()).toBe(0);
});

import { answerAlert, showAlert, waitingAlerts } from './waitingAlerts';

const shown = () => waitingAlerts.get()[0];

test('alerts wait for their turn, and each is answered once', () => {
  const first = jest.fn(() => showAlert('asked by the first'));
  showAlert('first', undefined, [{ text: 'Go on', onPress: first }]);
  showAlert('second');

  const alert = shown();
  if (!alert) throw new Error('nothing shown');
  answerAlert(alert, alert.buttons[0]?.onPress);
  answerAlert(alert, alert.buttons[0]?.onPress);

  expect(first).toHaveBeenCalledTimes(1);
  expect(waitingAlerts.get().map(({ title }) => title)).toEqual(['second', 'asked by the first']);
  expect(shown()?.buttons).toEqual([{ text: 'Ok' }]);
});

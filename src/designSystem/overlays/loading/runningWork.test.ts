import { hideLoading, runningWork, showLoading } from './runningWork';

test('the cover goes with the last who needs it, and a hide too many takes nobody else’s', () => {
  hideLoading();
  showLoading('Paying');
  showLoading();
  hideLoading();
  expect(runningWork.get()).toEqual({ count: 1, text: 'Paying' });
  hideLoading();
  hideLoading();
  showLoading();
  expect(runningWork.get()).toEqual({ count: 1, text: undefined });
});

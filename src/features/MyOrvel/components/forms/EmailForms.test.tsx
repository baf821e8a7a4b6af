/*
 * Two tests render the reset form on a real store, which is put into the state under test by one
 * action before the first render. The queries go by role, label and placeholder, so they see the
 * form as a user or a screen reader would.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { links } from '@/platform/links';
import { setScreenReaderStatus } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { resetPassPending } from '../../state/profile/actions';
import { ResetPasswordContainer } from './EmailForms';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

/**
 * The dispatch comes before the render, so the form's very first pass already sees the state.
 */
function openAfter(action: { type: string }) {
  const store = createStore();
  store.dispatch(action);
  render(
    <Provider store={store}>
      <ResetPasswordContainer />
    </Provider>,
  );
}

test('a form that is opened while a request runs takes nothing', () => {
  openAfter(resetPassPending());
  expect(screen.getByRole('button', { name: 'Loading...' })).toBeDisabled();
  expect(screen.getByPlaceholderText('Email')).toBeDisabled();
});

test('a screen reader reaches both links of the help line as its actions', async () => {
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  openAfter(setScreenReaderStatus(true));

  const line = screen.getByRole('link', { name: /contact us via Facebook or Telephone\.$/ });
  // The names are read off the rendered element, so the expected order below is the order in which
  // the line offers its actions.
  for (const { name } of line.props.accessibilityActions) {
    await act(async () => fireEvent(line, 'accessibilityAction', { nativeEvent: { actionName: name } }));
  }
  expect(open.mock.calls.flat()).toEqual([
    expect.stringContaining('pages.example'),
    expect.stringMatching(/^tel/),
  ]);
});

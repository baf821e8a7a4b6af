import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { HtmlText } from './HtmlText';

test('a text in thousands of pieces is drawn whole, but not piece by piece', () => {
  render(<HtmlText html={'a<b>b</b>'.repeat(1000)} fontFamily="book" onLinkPress={jest.fn()} />);
  expect(screen.getByText('ab'.repeat(1000))).toBeTruthy();
  expect(screen.UNSAFE_getAllByType(Text).length).toBeLessThan(10);
});

import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Icon, type IconProps } from './Icon';

test.each<[string, IconProps, { circle?: string; isRound: boolean; size: number; color: string }]>([
  ['on its circle', { name: 'BUS' }, { circle: '#56a600', isRound: true, size: 15, color: '#ffffff' }],
  ['flat', { name: 'BUS', flat: true }, { circle: '#56a600', isRound: false, size: 15, color: '#ffffff' }],
  ['in lower case', { name: 'bus' }, { isRound: true, size: 15, color: '#ffffff' }],
  ['without a class', { name: 'BUS-WHITE' }, { isRound: true, size: 15, color: '#ffffff' }],
  [
    'with empty overrides',
    { name: 'DELETE', size: 0, color: '' },
    { isRound: true, size: 6, color: '#707070' },
  ],
])('an icon %s', (_, props, { circle, isRound, size, color }) => {
  render(<Icon {...props} testID="icon" accessibilityLabel="label" />);
  const { backgroundColor, borderRadius } = StyleSheet.flatten(screen.getByTestId('icon').props.style);
  expect({ backgroundColor, isRound: borderRadius === 10 }).toEqual({ backgroundColor: circle, isRound });
  const image = screen.getByRole('image', { name: 'label' });
  expect(image).toHaveStyle({ width: size, height: size });
  expect(image.props.tintColor).toBe(color);
});

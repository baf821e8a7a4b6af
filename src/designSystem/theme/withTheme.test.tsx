import { render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { darkTheme } from './darkTheme';
import { lightTheme } from './lightTheme';
import { ThemeContext } from './ThemeContext';
import type { Theme } from './types';
import { type Themed, withTheme } from './withTheme';

const createStyles = jest.fn((theme: Theme) => StyleSheet.create({ name: { color: theme.colors.text_01 } }));

const Name = withTheme(createStyles, ({ name, styles }: { name: string } & Themed<typeof createStyles>) => (
  <Text style={styles.name}>{name}</Text>
));

test('styles follow the theme, are made once for each, and cannot be replaced by the caller', () => {
  const callerStyles = { styles: { name: { color: 'red' } } };
  const nameIn = (theme: Theme, name: string) => (
    <ThemeContext value={{ theme, changeTheme: () => {} }}>
      <Name name={name} {...callerStyles} />
    </ThemeContext>
  );
  render(<Name name="outside" />);
  expect(screen.getByText('outside')).toHaveStyle({ color: lightTheme.colors.text_01 });

  const { rerender } = render(nameIn(lightTheme, ''));
  for (const name of ['a', 'b']) {
    rerender(nameIn(darkTheme, name));
    expect(screen.getByText(name)).toHaveStyle({ color: darkTheme.colors.text_01 });
    rerender(nameIn(lightTheme, name));
    expect(screen.getByText(name)).toHaveStyle({ color: lightTheme.colors.text_01 });
  }
  expect(createStyles).toHaveBeenCalledTimes(2);
});

import type { ViewStyle } from 'react-native';
import type { Theme } from '../theme/types';

export type ButtonType =
  'inverse' | 'primary' | 'secondary' | 'tertiary' | 'link' | 'linkInverse' | 'linkDisable';

type Look = { box: ViewStyle; label: string };
type ButtonLooks = Record<'normal' | 'pressed' | 'disabled', Look>;

/** A filled button stands on an edge of a darker colour. */
const filled = (backgroundColor: string, edge: string, label: string, borderBottomColor = edge): Look => ({
  box: { backgroundColor, borderBottomColor, boxShadow: `0 2px 0 ${edge}` },
  label,
});

const outlined = (color: string): Look => ({
  box: { backgroundColor: 'transparent', borderWidth: 2, borderColor: color },
  label: color,
});

const plain = (label: string): Look => ({ box: { backgroundColor: 'transparent' }, label });

export const buttonLooks = ({ colors }: Theme): Record<ButtonType, ButtonLooks> => ({
  primary: {
    normal: filled(colors.interactive_01, colors.interactive_shadow_01, colors.operation_text_01),
    pressed: filled(
      colors.interactive_pressed_01,
      colors.interactive_pressed_shadow_01,
      colors.operation_text_01,
    ),
    disabled: filled(colors.interactive_disabled_01, colors.interactive_disabled_shadow_01, colors.text_05),
  },
  secondary: {
    normal: filled(colors.interactive_02, colors.interactive_shadow_02, colors.operation_text_01),
    pressed: filled(
      colors.interactive_pressed_02,
      colors.interactive_pressed_shadow_02,
      colors.operation_text_01,
    ),
    // The grey of the other disabled labels is as light as this background.
    disabled: filled(
      colors.interactive_disabled_02,
      colors.interactive_disabled_shadow_02,
      colors.disabled_button_text_01,
    ),
  },
  inverse: {
    normal: filled(
      colors.inverse_01,
      colors.inverse_shadow_01,
      colors.operation_ui_01,
      colors.interactive_02,
    ),
    pressed: filled(colors.inverse_pressed_01, colors.inverse_pressed_shadow_01, colors.operation_ui_01),
    disabled: filled(colors.inverse_disabled_01, colors.inverse_disabled_shadow_01, colors.text_05),
  },
  tertiary: {
    normal: outlined(colors.primary_01),
    pressed: outlined(colors.interactive_pressed_02),
    disabled: outlined(colors.interactive_disabled_02),
  },
  link: {
    normal: plain(colors.link_01),
    pressed: plain(colors.link_pressed_01),
    disabled: plain(colors.link_disabled_01),
  },
  linkInverse: {
    normal: plain(colors.link_inverse_01),
    pressed: plain(colors.link_inverse_pressed_01),
    disabled: plain(colors.link_inverse_disabled_01),
  },
  linkDisable: {
    normal: plain(colors.link_inverse_disabled_01),
    pressed: plain(colors.link_inverse_disabled_01),
    disabled: plain(colors.link_inverse_disabled_01),
  },
});

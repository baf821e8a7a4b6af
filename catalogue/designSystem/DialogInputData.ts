/*
 * Gives the dialog example its props: it starts visible, and its three callbacks are made by
 * alertOn with different texts.
 */
import type { DialogInputProps } from '@/designSystem';
import { alertOn } from '../storyKit';

export const DialogInputData: DialogInputProps = {
  isVisible: true,
  title: 'Mock title',
  placeholder: 'Placeholder',
  value: 'Mocked value',
  btnCancelText: 'Cancel',
  btnSubmitText: 'Salut',
  onChangeText: alertOn('Changed text'),
  onCancel: alertOn('On Cancel Text'),
  onSubmit: alertOn('On Submit Text'),
};

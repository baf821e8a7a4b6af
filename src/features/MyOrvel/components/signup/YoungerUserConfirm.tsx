import { useEffect, useEffectEvent } from 'react';
import { AlertPromise } from '@/designSystem';
import { translate } from '@/i18n/translate';

type YoungerUserConfirmProps = {
  visible: boolean;
  onRequestClose: () => void;
  closeModal: () => void;
  confirmModal: () => void;
};

/** Asks somebody under 13, in the system's dialog, whether the account is to be made all the same. */
export function YoungerUserConfirm({
  visible,
  onRequestClose,
  closeModal,
  confirmModal,
}: YoungerUserConfirmProps) {
  const take = useEffectEvent((answer: string) => {
    if (answer === 'confirm') return confirmModal();
    onRequestClose();
    closeModal();
  });

  useEffect(() => {
    if (!visible) return;
    AlertPromise(
      translate('settings.acceptYoungerTitle'),
      translate('settings.acceptYoungerDescription'),
      [
        { text: translate('global.buttons.cancel'), style: 'cancel', value: 'cancel' },
        { text: translate('global.buttons.confirm'), value: 'confirm' },
      ],
      { cancelable: true },
    ).then((answer) => take(answer));
  }, [visible]);

  return null;
}

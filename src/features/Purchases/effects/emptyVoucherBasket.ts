import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { translate } from '@/i18n/translate';

export async function askToEmptyVoucherBasket(): Promise<boolean> {
  const texts = 'voucher.claimVoucher.backPressedAlert';
  const answer = await AlertPromise(
    translate(`${texts}.title`),
    translate(`${texts}.description`),
    [
      { text: translate('global.buttons.confirm'), style: 'cancel', value: 'confirm' },
      { text: translate('global.buttons.cancel'), value: 'cancel' },
    ],
    { cancelable: false },
  );
  return answer === 'confirm';
}

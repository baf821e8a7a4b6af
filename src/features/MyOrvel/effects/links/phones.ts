import { getVelmoraVigiloPhone } from '@/config/settings';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';
import { quietly } from './open';

const openCall = (number = '') => quietly(links.dial(number));

export const Phones = {
  openCall,
  contactVigilo: () => openCall(getVelmoraVigiloPhone()),
  contactCustomerSupport: () => openCall(translate('settings.support.customerService.phoneNumber')),
  contactVoucherCancelSupport: () => openCall(translate('voucher.claimVoucher.useVoucher.phoneNumber')),
};

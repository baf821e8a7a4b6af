import { OptionsModal } from '@/designSystem/panels/OptionsModal';
import type { ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { useTravelOptions } from '../../hooks/useTravelOptions';
import { PurchaseTravelOptionsForm } from './PurchaseTravelOptionsForm';

type Props = { isVisible: boolean; selectedProductTab: ProductTab; onClose: () => void };

/** The travel options over the products. What was changed without "Done" is still there the next time. */
export function PurchaseTravelOptionsModal({ isVisible, selectedProductTab, onClose }: Props) {
  const { form, submit } = useTravelOptions();
  return (
    <OptionsModal
      isVisible={isVisible}
      title={translate('purchases.travelOptions.title')}
      onClose={onClose}
      onSubmit={() => submit(onClose)}
    >
      <PurchaseTravelOptionsForm {...form} selectedProductTab={selectedProductTab} />
    </OptionsModal>
  );
}

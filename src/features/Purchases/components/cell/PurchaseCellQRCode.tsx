import { useState } from 'react';
import { Image, Pressable } from 'react-native';
import { Overlay } from '@/designSystem/panels/Overlay';
import { translate } from '@/i18n/translate';
import { useWindowSize } from '@/platform/device';
import type { QRViewModel } from '../../rules/cell/models';
import { CodeCard } from './CodeCard';
import { EnlargedCode } from './EnlargedCode';
import { StatusTile } from './StatusTile';

type Props = {
  viewModel: QRViewModel;
  showTimer: boolean;
  /** The line over the enlarged code. */
  purchaseReferenceForQRImage?: string;
};

/** A ticket's QR code, which a tap enlarges, or a picture of what has become of the ticket. */
export function PurchaseCellQRCode({ viewModel, ...enlarged }: Props) {
  const { img, isCode, QRStyle } = viewModel;
  const size = (useWindowSize().width - 96) / 2;
  const [isZoomed, setZoomed] = useState(false);
  const close = () => setZoomed(false);

  if (QRStyle !== 'READY') return <StatusTile viewModel={viewModel} size={size} />;
  if (!img) return null;
  if (!isCode)
    return (
      <Image
        source={img}
        style={{ width: size, height: size }}
        accessible
        accessibilityRole="image"
        accessibilityLabel={translate('purchases.expired')}
        accessibilityIgnoresInvertColors
      />
    );
  const name = translate('purchases.accessibility.ticketQRCode');
  return (
    <>
      <Pressable
        role="button"
        aria-label={name}
        onPress={() => setZoomed(true)}
        style={({ pressed }) => pressed && { opacity: 0.6 }}
      >
        <CodeCard source={img} size={size} />
      </Pressable>
      <Overlay
        isOpen={isZoomed}
        isAlone
        placement="center"
        title={name}
        hasUnseenTitle
        onPressOutside={close}
        onBack={close}
      >
        <EnlargedCode source={img} onClose={close} {...enlarged} />
      </Overlay>
    </>
  );
}

import { useLayoutEffect } from 'react';
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { H16, lightTheme, spacing } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { brightness } from '@/platform/brightness';
import { screenHeight, useWindowSize } from '@/platform/device';
import { CodeCard } from './CodeCard';
import { PurchaseCellClock } from './PurchaseCellClock';

type Props = {
  source: ImageSourcePropType;
  showTimer: boolean;
  purchaseReferenceForQRImage?: string;
  onClose: () => void;
};

/** A low window shows the whole code, and the button below it. */
const ROOM_FOR_CLOSE = 100;

/**
 * A code that can be read at arm's length, on a screen that is bright for as long as it shows. Large letters leave it
 * its room, and it leaves some to "Close".
 */
export function EnlargedCode({ source, showTimer, purchaseReferenceForQRImage, onClose }: Props) {
  const { width } = useWindowSize();
  useLayoutEffect(() => brightness.keepFull(), []);
  return (
    <View style={styles.content}>
      <CodeCard source={source} size={Math.min(width * 0.8, screenHeight() - ROOM_FOR_CLOSE)} isEnlarged>
        {showTimer ? <PurchaseCellClock onFullScreen /> : null}
        {purchaseReferenceForQRImage ? (
          <H16 style={styles.reference} color={lightTheme.colors.text_02} maxFontSizeMultiplier={1.5}>
            {purchaseReferenceForQRImage}
          </H16>
        ) : null}
      </CodeCard>
      <Pressable
        role="button"
        onPress={onClose}
        style={({ pressed }) => [styles.close, { minWidth: width * 0.4 }, pressed && styles.pressed]}
      >
        <H16 maxFontSizeMultiplier={2}>{translate('global.buttons.close')}</H16>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexShrink: 1, alignItems: 'center', gap: spacing['spacing-05'] },
  reference: { textAlign: 'center' },
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: spacing['spacing-05'],
    borderRadius: 7,
    backgroundColor: 'rgb(84,84,84)',
  },
  pressed: { opacity: 0.7 },
});

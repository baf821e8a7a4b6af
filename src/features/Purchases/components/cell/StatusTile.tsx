import { StyleSheet, View } from 'react-native';
import { fonts, H15, OrvelLoader, spacing, TintedImage, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { QRViewModel } from '../../rules/cell/models';

/** In the place of a QR code: what the ticket waits for, or why there is none. */
export function StatusTile({ viewModel, size }: { viewModel: QRViewModel; size: number }) {
  const { img, QRStyle, showLoader, text } = viewModel;
  const { themeName, colors } = useTheme();
  const hasFailed = QRStyle === 'FAILED';
  const surface = themeName === 'light' ? colors.ui_02 : colors.ui_03;
  const color = hasFailed ? colors.error_text_01 : colors.primary_01;
  return (
    <View
      style={[styles.tile, { minHeight: size, backgroundColor: hasFailed ? colors.error_ui_01 : surface }]}
    >
      {showLoader ? <OrvelLoader width={size * 0.6} color={color} /> : null}
      {img && !showLoader ? (
        <TintedImage
          source={img}
          size={size * 0.35}
          color={color}
          accessibilityLabel={translate(
            `purchases.accessibility.${hasFailed ? 'ticketFailedImage' : 'ticketProcessImage'}`,
          )}
        />
      ) : null}
      <H15 style={styles.caption} fontFamily={fonts.bold} color={color}>
        {text}
      </H15>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing['spacing-04'],
    padding: spacing['spacing-03'],
    borderRadius: 3,
  },
  caption: { textAlign: 'center' },
});

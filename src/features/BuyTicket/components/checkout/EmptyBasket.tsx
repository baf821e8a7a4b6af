import { StyleSheet, View } from 'react-native';
import { FloatingButton, NoDataAvailable } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** What was chosen can leave the basket by itself: its day passes, or its price can't be had again. */
export const EmptyBasket = ({ onBack }: { onBack: () => void }) => (
  <View style={styles.fill}>
    <NoDataAvailable text={translate('checkout.emptyBasket.text')} />
    <FloatingButton type="primary" text={translate('checkout.emptyBasket.button')} onPress={() => onBack()} />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });

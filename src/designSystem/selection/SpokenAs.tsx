import { StyleSheet, View, type ViewProps } from 'react-native';
import { isWeb } from '@/platform/device';
import { H13 } from '../typography/text';

/**
 * One stop for a screen reader, which says it in other words than it shows. Browsers would say a label and then the
 * content too, so there the words are a text of their own that nobody sees.
 */
export function SpokenAs({ text, style, children, ...others }: ViewProps & { text: string }) {
  if (!isWeb) {
    return (
      <View accessible accessibilityLabel={text} style={style} {...others}>
        {children}
      </View>
    );
  }
  return (
    <View {...others}>
      <H13 style={styles.unseen} numberOfLines={1}>
        {text}
      </H13>
      <View style={style} aria-hidden>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // As large as what is seen, for a finger that looks for it. Readers go by lines, so it has one.
  unseen: { position: 'absolute', inset: 0, overflow: 'hidden', opacity: 0, userSelect: 'none' },
});

import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { fonts, H14, H15, Icon, IconKeys, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

type Props = {
  isOpen: boolean;
  isFetching: boolean;
  hasFailed: boolean;
  hasNoStops: boolean;
  onPress: () => void;
};

/** Opens and closes the stops of a leg, and says why there are none to see. */
export function DetailsToggle({ isOpen, isFetching, hasFailed, hasNoStops, onPress }: Props) {
  const { colors } = useTheme();
  const hasRemark = isOpen && !isFetching && (hasFailed || hasNoStops);
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-busy={isFetching}
        style={styles.button}
        onPress={onPress}
      >
        <H15 fontFamily={fonts.medium} color={colors.link_01} style={styles.text}>
          {translate('routeplanner.details')}
        </H15>
        <Icon name={isOpen ? IconKeys.ARROW_UP : IconKeys.ARROW_DOWN} size={14} color={colors.link_01} flat />
        {/* On the button's own line, so that the stops stay in their place while they are refreshed. */}
        {isFetching && <ActivityIndicator size="small" color={colors.text_03} aria-hidden />}
      </Pressable>
      {hasRemark && (
        <H14 role="alert" color={hasFailed ? colors.error_text_02 : colors.text_02} style={styles.remark}>
          {translate(hasFailed ? 'global.errors.undefined' : 'routeplanner.noStops')}
        </H14>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-03'],
    minHeight: 44,
    marginBottom: -spacing['spacing-04'],
  },
  text: { flexShrink: 1 },
  remark: { marginTop: spacing['spacing-04'] },
});

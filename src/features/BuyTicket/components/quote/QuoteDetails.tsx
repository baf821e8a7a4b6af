import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { fonts, H14, Icon, IconKeys, spacing, useTheme } from '@/designSystem';
import { openLink } from '@/designSystem/alerts/openLink';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';
import { translate } from '@/i18n/translate';
import { focusElement } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';

/** A product's conditions, and the way to its page on the website. */
export function QuoteDetails({ text = '', link }: { text?: string; link?: string }) {
  const { text_01, link_01 } = useTheme().colors;
  const area = useRef<ViewInstance>(null);
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
  useEffect(() => {
    if (isScreenReaderOn) focusElement(area);
  }, [isScreenReaderOn]);

  const linkText = translate('purchases.moreInfo');
  const follow = () => {
    if (!link) return;
    openLink(link);
    eventTracking(Events.ProductMoreInfo);
  };

  return (
    <View
      ref={area}
      style={styles.area}
      {...readAsOne(
        {
          accessibilityLabel: link ? `${text} ${linkText}` : text,
          accessibilityRole: link ? 'link' : 'text',
        },
        link ? [{ name: 'activate', act: follow }] : [],
      )}
    >
      <View {...partOfOne}>
        {text !== '' && (
          <H14 fontFamily={fonts.book} color={text_01}>
            {text}
          </H14>
        )}
        {link && (
          <Pressable role="link" onPress={follow} {...onKeys({ Enter: follow })} style={styles.link}>
            <H14 fontFamily={fonts.bold} color={link_01}>
              {linkText}
            </H14>
            <Icon name={IconKeys.ARROW_RIGHT} size={10} color={link_01} flat />
          </Pressable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-04'] },
  link: {
    minHeight: 44,
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-02'],
    marginBottom: -spacing['spacing-04'],
  },
});

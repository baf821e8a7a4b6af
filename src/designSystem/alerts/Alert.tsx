import { useEffect, useRef, useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewInstance,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb, useWindowSize } from '@/platform/device';
import { focusElement } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { Icon } from '../icons/Icon';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { AlertLink, type Link } from './AlertLink';
import { type AlertLookProps, alertLook } from './alertLook';
import { HtmlText } from './HtmlText';
import { openLink } from './openLink';
import { hasLink, htmlToText } from './parseHtml';

export type AlertProps = AlertLookProps & {
  /** The headline, as HTML. */
  text: string;
  /** More, as HTML, for a banner that can be opened. */
  description?: string;
  links?: readonly Link[];
  /** Names the links that have no name. */
  moreInfo?: string;
  isClickable?: boolean;
  /** Stands with what it is about. A browser's screen reader finds it there, and isn't interrupted. */
  isInPlace?: boolean;
  style?: StyleProp<ViewStyle>;
  alertContainer?: StyleProp<ViewStyle>;
};

/** A banner within a page; with a description it can be opened where it stands. */
export function Alert({
  text,
  description,
  links,
  moreInfo,
  isClickable,
  isInPlace,
  style,
  alertContainer,
  ...props
}: AlertProps) {
  const look = alertLook(useTheme(), props);
  const [isOpen, setOpen] = useState(false);
  const details = useRef<ViewInstance>(null);
  const { width } = useWindowSize();

  useEffect(() => {
    if (!isOpen) return;
    eventTracking(Events.DisturbanceNote);
    focusElement(details, 0);
  }, [isOpen]);

  const asAlert = (accessibilityLabel: string): ViewProps =>
    isWeb && isInPlace ? {} : { accessibilityRole: 'alert', accessibilityLabel, accessibilityHint: '' };
  const headlineStyle = [styles.headline, look.inlineStyle, alertContainer];
  const headlineLabel = `${translate(look.spokenPrefix)}. ${htmlToText(text)}`;
  const content = (
    <>
      {look.icon ? <Icon name={look.icon} size={look.iconSize} color={look.iconColor} flat /> : null}
      <HtmlText html={text} style={look.textStyle} fontFamily={fonts.medium} onLinkPress={openLink} />
    </>
  );

  if (!isClickable || !description) {
    return (
      <View style={[styles.box, look.boxStyle, look.inlineStyle, style]}>
        <View style={headlineStyle} accessible={!hasLink(text)} {...asAlert(headlineLabel)}>
          {content}
        </View>
      </View>
    );
  }
  return (
    <View style={[styles.box, look.boxStyle, look.inlineStyle, style]}>
      <Pressable
        style={[headlineStyle, styles.touchable]}
        // Browsers know no alerts that can be pressed.
        accessibilityRole={isWeb ? 'button' : 'alert'}
        accessibilityLabel={headlineLabel}
        accessibilityHint=""
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
      >
        {content}
        <Icon
          name={isOpen ? 'ARROW-DOWN' : 'ARROW-RIGHT'}
          size={13}
          color={look.color}
          flat
          styles={styles.arrow}
        />
      </Pressable>
      {isOpen ? (
        <ScrollView style={{ maxHeight: width * 0.9 }} bounces={false}>
          <View
            ref={details}
            style={[styles.details, look.inlineStyle]}
            accessible={!hasLink(description)}
            {...asAlert(htmlToText(description))}
            aria-expanded={isWeb ? undefined : true}
          >
            <HtmlText
              html={description}
              style={look.textStyle}
              fontFamily={fonts.book}
              onLinkPress={openLink}
            />
          </View>
          <View style={[styles.links, look.inlineStyle]}>
            {links?.map((link) => (
              <AlertLink
                key={link.url}
                link={link}
                style={look.textStyle}
                moreInfo={moreInfo}
                onLinkPress={(_, address) => openLink(address)}
              />
            ))}
          </View>
        </ScrollView>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: spacing['spacing-05'] },
  headline: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-04'],
  },
  touchable: { minHeight: 44 },
  arrow: { marginLeft: 'auto' },
  // Room on all sides, also for the ring that the keyboard's focus draws.
  details: {
    paddingTop: 10,
    paddingBottom: spacing['spacing-02'],
    paddingHorizontal: spacing['spacing-05'],
  },
  links: { paddingHorizontal: spacing['spacing-05'], paddingBottom: spacing['spacing-03'] },
});

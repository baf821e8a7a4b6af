import { useRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { useWindowSize } from '@/platform/device';
import { TintedImage } from '../icons/TintedImage';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H13, H17 } from '../typography/text';

type FavoriteSwipeRowProps = {
  title: string;
  subTitle?: string;
  isEditMode: boolean;
  onPress: () => void;
  onLongPress: () => void;
  onPressRemove: () => void;
};

/** A favourite; drawn to the left it uncovers the button that removes it. No screen shows it. */
export function FavoriteSwipeRow(props: FavoriteSwipeRowProps) {
  const { text_01, text_03, cell_separator_01, destructive_text_01, ui_01 } = useTheme().colors;
  const row = useRef<ScrollViewInstance>(null);
  const { width } = useWindowSize();
  const remove = () => {
    row.current?.scrollTo({ x: 0 });
    props.onPressRemove();
  };

  return (
    <ScrollView
      ref={row}
      horizontal
      scrollEnabled={!props.isEditMode}
      showsHorizontalScrollIndicator={false}
      pagingEnabled
      style={{ borderBottomWidth: 1, borderBottomColor: cell_separator_01 }}
    >
      <View style={[styles.row, { width }]}>
        {props.isEditMode ? (
          <Pressable
            style={styles.marker}
            onPress={remove}
            accessibilityRole="button"
            accessibilityLabel={translate('settings.delete')}
          >
            <View style={[styles.mark, { borderColor: destructive_text_01 }]} />
          </Pressable>
        ) : null}
        <Pressable
          style={styles.item}
          onPress={props.onPress}
          onLongPress={props.onLongPress}
          accessibilityRole="button"
        >
          <View style={styles.texts}>
            <H17 fontFamily={fonts.book} color={text_01}>
              {props.title}
            </H17>
            {props.subTitle ? (
              <H13 fontFamily={fonts.book} color={text_03}>
                {props.subTitle}
              </H13>
            ) : null}
          </View>
          <TintedImage source={require('@/assets/icons/arrow-right.png')} size={12} color={text_03} />
        </Pressable>
      </View>
      <Pressable
        style={[styles.action, { backgroundColor: destructive_text_01 }]}
        onPress={remove}
        accessibilityRole="button"
      >
        <H17 fontFamily={fonts.book} color={ui_01}>
          {translate('settings.delete')}
        </H17>
      </Pressable>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 63, flexDirection: 'row' },
  marker: { width: 64, alignItems: 'center', justifyContent: 'center' },
  mark: { width: 20, height: 20, borderRadius: 10, borderWidth: 2 },
  item: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: 30, paddingRight: 24, gap: 30 },
  texts: { flex: 1, justifyContent: 'center' },
  // As high as the row, in browsers too: they put a view around each part that the row can stop at.
  action: {
    flexGrow: 1,
    minWidth: 100,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

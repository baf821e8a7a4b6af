import type { Ref } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { fonts, H13, spacing, useTheme } from '@/designSystem';
import { TouchArea } from '@/designSystem/inputs/TouchArea';
import { partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';

export type StalloNoticeProps = { description: string; subDescription?: string; onPress?: () => void };

export function StalloNotice({
  ref,
  description,
  subDescription = '',
  onPress,
}: StalloNoticeProps & { ref?: Ref<ViewInstance> }) {
  const { light_warning_ui_01, warning_text_01, primary_01 } = useTheme().colors;
  return (
    <View
      ref={ref}
      style={[styles.box, { backgroundColor: light_warning_ui_01 }]}
      {...readAsOne(
        { accessibilityLabel: description + subDescription, accessibilityRole: onPress ? 'button' : 'text' },
        onPress ? [{ name: 'activate', act: onPress }] : [],
      )}
    >
      <View style={styles.texts} {...partOfOne}>
        <H13 fontFamily={fonts.bold} color={warning_text_01}>
          {description}
        </H13>
        {subDescription !== '' && (
          <Pressable role="button" onPress={onPress}>
            <TouchArea reach={14} />
            <H13 fontFamily={fonts.bold} color={primary_01}>
              {subDescription}
            </H13>
          </Pressable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: spacing['spacing-05'],
    marginBottom: spacing['spacing-05'],
    padding: spacing['spacing-04'],
    borderRadius: 5,
  },
  texts: { gap: spacing['spacing-02'] },
});

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import { FormField } from '@/features/MyOrvel/components/forms/FormField';
import { translate } from '@/i18n/translate';
import { namedInBrowser } from '@/services/accessibility';

type Props = {
  /** From 0. */
  index: number;
  name: string | null;
  lastname: string | null;
  onChangeName: (text: string) => void;
  onChangeLastName: (text: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

// The phone would fill in its owner, who is there already.
const asName = {
  autoCapitalize: 'words',
  autoComplete: 'off',
  textContentType: 'none',
  clearOnTap: true,
} as const;

/** The two names of one ticket's passenger. */
export function PassengerInfoInput({
  index,
  name,
  lastname,
  onChangeName,
  onChangeLastName,
  containerStyle,
}: Props) {
  const title = `${translate('checkout.passengersInfo.passenger')} ${index + 1}`;
  return (
    <View style={containerStyle} {...namedInBrowser('group', title)}>
      <H15 fontFamily={fonts.book} color={useTheme().colors.text_01} style={styles.title}>
        {title}
      </H15>
      <FormField
        {...asName}
        title={translate('checkout.passengersInfo.firstName')}
        value={name ?? ''}
        onChangeText={onChangeName}
      />
      <FormField
        {...asName}
        title={translate('checkout.passengersInfo.lastName')}
        value={lastname ?? ''}
        onChangeText={onChangeLastName}
      />
    </View>
  );
}

const styles = StyleSheet.create({ title: { marginBottom: spacing['spacing-05'] } });

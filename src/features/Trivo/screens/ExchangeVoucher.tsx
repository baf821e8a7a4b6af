import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isFeatureVoucherEnabled, isTrivoIndustrializationEnabled } from '@/config/settings';
import { clearOfFloatingButton, FloatingButton, fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { MaskedInput } from '@/designSystem/inputs/MaskedInput';
import { PurchasesNavigationActions } from '@/features/Purchases/hooks/navigation';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { tellNotSupported } from '../effects/tellNotSupported';
import { VoucherNavigationActions } from '../hooks/navigation';
import { codeAfterEdit, isCompleteCode } from '../rules/voucherCode';
import { fetchTrivoVoucher } from '../state/actions';

/** Where a voucher's code is typed or pasted, or the link of its mail. */
export function ExchangeVoucher({ navigation }: ScreenProps) {
  const [code, setCode] = useState('');
  const [isIncomplete, setIncomplete] = useState(false);

  const change = (text: string) => {
    const next = codeAfterEdit(text, code);
    setCode(next);
    setIncomplete(!isCompleteCode(next));
  };
  const submit = () => {
    if (!isFeatureVoucherEnabled()) tellNotSupported();
    else if (isTrivoIndustrializationEnabled()) navigation.dispatch(fetchTrivoVoucher({ voucherCode: code }));
    else VoucherNavigationActions.navigateToVoucherOverview(navigation, { voucherCode: code });
  };

  return (
    <Page
      title={translate('voucher.claimVoucher.title')}
      onBack={() => PurchasesNavigationActions.navigateToPurchasesOverView(navigation)}
    >
      <AboveKeyboard>
        <ScrollView {...clearOfFloatingButton()} keyboardShouldPersistTaps="handled">
          <View style={styles.content}>
            <H15 fontFamily={fonts.book} color={useTheme().colors.text_01}>
              {translate('settings.redeemVoucher.intro')}
            </H15>
            <CodeField code={code} isIncomplete={isIncomplete} onChangeText={change} />
          </View>
        </ScrollView>
      </AboveKeyboard>
      <FloatingButton
        type="primary"
        text={translate('global.buttons.submit')}
        disabled={isIncomplete}
        onPress={submit}
        doesNetworkRequest
        includeSafeArea={false}
      />
    </Page>
  );
}

type CodeFieldProps = { code: string; isIncomplete: boolean; onChangeText: (text: string) => void };

function CodeField({ code, isIncomplete, onChangeText }: CodeFieldProps) {
  const { primary_01, text_input_line_01, trivo_voucher_error, error_hint } = useTheme().colors;
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
  const placeholder = translate('settings.redeemVoucher.placeHolder');
  const hint = translate('settings.redeemVoucher.hint');
  return (
    <View style={styles.field}>
      <H14 fontFamily={fonts.bold} color={isIncomplete ? trivo_voucher_error : primary_01}>
        {translate('settings.redeemVoucher.enterYourCode')}
      </H14>
      <View
        style={[styles.line, { borderBottomColor: isIncomplete ? trivo_voucher_error : text_input_line_01 }]}
      >
        <MaskedInput
          value={code}
          onChangeText={onChangeText}
          placeholder={placeholder}
          accessibilityLabel={`${placeholder}. ${hint}`}
          autoCapitalize="characters"
          // Larger, a small phone would not show the whole code.
          maxFontSizeMultiplier={1.3}
          autoFocus={!isScreenReaderOn}
        />
      </View>
      {/* The field's own label says how a code looks. */}
      <View aria-hidden>
        {isIncomplete && (
          <H14 fontFamily={fonts.book} color={trivo_voucher_error}>
            {translate('settings.redeemVoucher.error')}
          </H14>
        )}
        <H14 fontFamily={fonts.book} color={error_hint}>
          {hint}
        </H14>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: spacing['spacing-05'] },
  field: { marginTop: spacing['spacing-06'], gap: spacing['spacing-02'] },
  line: { flexDirection: 'row', borderBottomWidth: 2 },
});

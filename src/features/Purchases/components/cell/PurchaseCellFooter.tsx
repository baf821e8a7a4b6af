import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button, spacing } from '@/designSystem';
import type { PurchaseTabID } from '@/features/Sales/records/orders';
import { useToday } from '@/services/clock';
import type { FooterButton } from '../../rules/cell/models';
import { ActivationCalendar } from './ActivationCalendar';
import { CountedToggle } from './CountedToggle';

type Props = {
  purchaseFooterVM: readonly FooterButton[];
  activeTab: PurchaseTabID;
  /** The calendar of past activations is open. */
  expiredTrivoActivation?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** What can be done with a bought product. */
export const PurchaseCellFooter = ({ purchaseFooterVM, containerStyle, ...shared }: Props) =>
  purchaseFooterVM.length > 0 && (
    <View style={[styles.buttons, containerStyle]}>
      {purchaseFooterVM.map((button) =>
        button.isExpiredTrivo ? (
          <PastActivations key={button.title} button={button} {...shared} />
        ) : (
          <Button
            key={button.title}
            type={button.buttonType}
            text={button.title}
            onPress={button.action}
            disabled={button.disabled}
            style={styles.button}
          />
        ),
      )}
    </View>
  );

type PastActivationsProps = Pick<Props, 'activeTab' | 'expiredTrivoActivation'> & { button: FooterButton };

function PastActivations({ button, activeTab, expiredTrivoActivation = false }: PastActivationsProps) {
  const { title, action, activationDateArray = [], numberOfActivations = 0 } = button;
  const today = useToday();
  const isExpiredTab = activeTab === 'EXPIRED';
  const days = isExpiredTab ? activationDateArray.filter((day) => day < today) : activationDateArray;
  return (
    <>
      <CountedToggle
        count={isExpiredTab ? days.length : numberOfActivations}
        title={title}
        isOpen={expiredTrivoActivation}
        onPress={action}
      />
      {expiredTrivoActivation ? (
        <ActivationCalendar
          activationDateArray={days}
          beginValidityDate={button.beginValidityDate}
          endValidityDate={button.endValidityDate}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: spacing['spacing-04'] },
  button: { marginBottom: 0 },
});

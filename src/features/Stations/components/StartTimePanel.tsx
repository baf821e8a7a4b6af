import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, spacing } from '@/designSystem';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { DateAndTime } from '@/designSystem/pickers/DateAndTime';
import { getDateTextRP } from '@/features/RoutePlanner/rules/days';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import { getStartBounds, withinStartBounds } from '../rules/board';

type Props = {
  isVisible: boolean;
  startTime: Instant;
  onConfirm: (startTime: Instant) => void;
  /** Asks the owner to clear `isVisible`, after a choice too. */
  onClose: () => void;
};

/** The panel in which travellers say from when they want to see the trains. */
export function StartTimePanel({ isVisible, startTime, onConfirm, onClose }: Props) {
  const locale = useAppSelector(getCurrentLanguage);
  const [choice, setChoice] = useState(startTime);
  const [wasVisible, setWasVisible] = useState(false);
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    if (isVisible) setChoice(withinStartBounds(startTime, Date.now()));
  }

  const confirm = () => {
    // A picker's bounds hold for its days, but not everywhere for the time of day.
    onConfirm(withinStartBounds(choice, Date.now()));
    onClose();
  };

  const buttons = (
    <View style={styles.buttons}>
      <Button
        type="secondary"
        text={translate('global.buttons.cancel')}
        style={styles.button}
        onPress={onClose}
      />
      <Button
        type="primary"
        text={translate('global.buttons.confirm')}
        style={styles.button}
        onPress={confirm}
      />
    </View>
  );

  return (
    <BottomPanel
      accessibilityLabel={translate('global.datePickerTitle')}
      isVisible={isVisible}
      onClose={onClose}
      footer={buttons}
    >
      <View style={styles.picker}>
        <DateAndTime
          date={choice}
          dateText={getDateTextRP(choice)}
          {...getStartBounds(Date.now())}
          locale={locale}
          onChange={setChoice}
        />
      </View>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  picker: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-05'] },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: spacing['spacing-03'],
    marginTop: spacing['spacing-04'],
    marginHorizontal: spacing['spacing-05'],
  },
  button: { flexGrow: 1, marginBottom: 0 },
});

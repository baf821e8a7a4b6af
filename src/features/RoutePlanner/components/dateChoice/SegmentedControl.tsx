import type { Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { SegmentedSelection } from '@/designSystem/selection/SegmentedSelection';
import { translate } from '@/i18n/translate';

type Props = {
  searchOnArrival: boolean;
  onChange: (searchOnArrival: boolean) => void;
  accessibilityLabel: string;
  ref?: Ref<ViewInstance>;
};

/** Whether the chosen time is that of leaving or of arriving. */
export const SegmentedControl = ({ searchOnArrival, onChange, accessibilityLabel, ref }: Props) => (
  <View ref={ref} role="group" aria-label={accessibilityLabel}>
    <SegmentedSelection
      items={[translate('routeplanner.depart'), translate('routeplanner.arrival')]}
      selectedIndex={searchOnArrival ? 1 : 0}
      onSelect={(position) => onChange(position === 1)}
      style={styles.segments}
    />
  </View>
);

const styles = StyleSheet.create({
  segments: { width: '100%' },
});

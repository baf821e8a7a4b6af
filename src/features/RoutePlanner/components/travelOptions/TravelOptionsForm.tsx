import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  fonts,
  H13,
  H15,
  type IconKey,
  IconKeys,
  spacing,
  type Theme,
  type Themed,
  withTheme,
} from '@/designSystem';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { type RouteTripOptions, type StartEndRouteOptions, TransportOptions } from '../../records';
import { getUIRouteOptions, toggleKind } from '../../rules/travelOptions';
import { TransferTime } from './TransferTime';
import { TransportOptionsRow } from './TransportOptionsRow';

const kinds = [
  { kind: TransportOptions.TRAIN, icon: IconKeys.L_TRAIN, text: 'routeplanner.optionsModal.train' },
  { kind: TransportOptions.BUS, icon: IconKeys.BUS, text: 'routeplanner.optionsModal.bus' },
  { kind: TransportOptions.TRAM, icon: IconKeys.TRAM, text: 'routeplanner.optionsModal.tram' },
  { kind: TransportOptions.METRO, icon: IconKeys.METRO, text: 'routeplanner.optionsModal.metro' },
] as const;

const wayIcons: Partial<Record<StartEndRouteOptions, IconKey>> = {
  WALK: IconKeys.WALK,
  BIKE: IconKeys.BIKE,
  CAR: IconKeys.CAR,
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    heading: {
      gap: spacing['spacing-01'],
      paddingHorizontal: spacing['spacing-05'],
      paddingTop: spacing['spacing-05'],
      paddingBottom: spacing['spacing-03'],
      backgroundColor: colors.grouped_background_ui_01,
    },
    rows: { gap: 1, paddingVertical: 1, backgroundColor: colors.cell_separator_01 },
  });

type GroupProps = { title: string; subtitle?: string; role?: 'group' | 'radiogroup'; children: ReactNode };

const Group = withTheme(
  createStyles,
  ({
    title,
    subtitle,
    role = 'group',
    children,
    styles,
    theme,
  }: GroupProps & Themed<typeof createStyles>) => (
    <>
      <View style={styles.heading}>
        <H15 fontFamily={fonts.bold} color={theme.colors.text_01} accessibilityRole="header">
          {title}
        </H15>
        {subtitle && (
          <H13 fontFamily={fonts.book} color={theme.colors.text_02}>
            {subtitle}
          </H13>
        )}
      </View>
      <View style={styles.rows} role={role} aria-label={title}>
        {children}
      </View>
    </>
  ),
);

type Props = { routeTripOptions: RouteTripOptions; onChange: (change: Partial<RouteTripOptions>) => void };

export function TravelOptionsForm({ routeTripOptions: options, onChange }: Props) {
  const { startTrip, endTrip, transportOptions } = getUIRouteOptions();

  const chooseWay = (field: 'startTrip' | 'endTrip', way: StartEndRouteOptions) => {
    if (options[field] === way) return;
    triggerHaptic(HapticEvents.CHECKED_TABLE_VIEW_CELL);
    onChange({ [field]: way });
  };

  return (
    <>
      <Group title={transportOptions.title}>
        {kinds.map(({ kind, icon, text }) => (
          <TransportOptionsRow
            key={kind}
            type="switch"
            icon={icon}
            description={translate(text)}
            isChecked={options.transportOptions.includes(kind)}
            onPress={() => onChange({ transportOptions: toggleKind(options.transportOptions, kind) })}
          />
        ))}
      </Group>
      <Group title={translate('routeplanner.optionsModal.additionalMinTitle')}>
        <TransferTime
          minutes={options.transferTime}
          onChange={(transferTime) => onChange({ transferTime })}
        />
      </Group>
      <Group
        title={translate('routeplanner.optionsModal.trainJourneys')}
        subtitle={translate('routeplanner.optionsModal.trainJourneysSubtitle')}
      >
        <TransportOptionsRow
          type="switch"
          description={translate('routeplanner.optionsModal.trainJourneysToggle')}
          isChecked={options.economic === 0}
          onPress={() => onChange({ economic: options.economic === 0 ? 1 : 0 })}
        />
      </Group>
      {[startTrip, endTrip].map(({ routeType, title, items }) => (
        <Group key={routeType} title={title} role="radiogroup">
          {items.map(({ key, value }) => (
            <TransportOptionsRow
              key={key}
              type="checkbox"
              icon={wayIcons[key]}
              description={value}
              isChecked={options[routeType] === key}
              onPress={() => chooseWay(routeType, key)}
            />
          ))}
        </Group>
      ))}
    </>
  );
}

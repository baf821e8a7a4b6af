import { type IconKey, IconKeys, OptionsGroup } from '@/designSystem';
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
      <OptionsGroup title={transportOptions.title}>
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
      </OptionsGroup>
      <OptionsGroup title={translate('routeplanner.optionsModal.additionalMinTitle')}>
        <TransferTime
          minutes={options.transferTime}
          onChange={(transferTime) => onChange({ transferTime })}
        />
      </OptionsGroup>
      <OptionsGroup
        title={translate('routeplanner.optionsModal.trainJourneys')}
        subtitle={translate('routeplanner.optionsModal.trainJourneysSubtitle')}
      >
        <TransportOptionsRow
          type="switch"
          description={translate('routeplanner.optionsModal.trainJourneysToggle')}
          isChecked={options.economic === 0}
          onPress={() => onChange({ economic: options.economic === 0 ? 1 : 0 })}
        />
      </OptionsGroup>
      {[startTrip, endTrip].map(({ routeType, title, items }) => (
        <OptionsGroup key={routeType} title={title} role="radiogroup">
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
        </OptionsGroup>
      ))}
    </>
  );
}

import { useState } from 'react';
import { Spinner, spacing, TopTabNavigation } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import type { RootState } from '@/store/state';
import { FavouriteStationButton } from '../components/FavouriteStationButton';
import { NoStations } from '../components/NoStations';
import { StationBoard } from '../components/StationBoard';
import { useStationSearch } from '../hooks/useStationSearch';
import { useStationSync } from '../hooks/useStationSync';
import type { LinkedStart, Station } from '../records';
import { stations } from '../state/selectors';

type StationParams = LinkedStart & {
  /** The station that was chosen from the list. */
  stationSearch?: Station;
  /** A link names it instead. */
  stationName?: string;
  /** The board to show first. */
  dacActive?: string;
};

declare module '@/navigation/routes' {
  interface RouteParams {
    StationsSearchResult: StationParams;
  }
}

const lacksStations = (state: RootState) => stations(state).length === 0;

function Boards({
  stationSearch,
  stationName,
  dacActive,
  journeyDate,
  journeyTime,
  onBack,
}: StationParams & { onBack: () => void }) {
  const named = useStationSearch(stationName);
  const station = named ? named[0] : stationSearch;
  useStationSync(lacksStations);

  if (!station) {
    return (
      <Page title={translate('stations.title')} onBack={onBack}>
        <NoStations />
      </Page>
    );
  }
  const board = { station, journeyDate, journeyTime };
  return (
    <Page title={station.name} onBack={onBack} actions={<FavouriteStationButton station={station} />}>
      <TopTabNavigation
        routes={[translate('stationsSearch.departures'), translate('stationsSearch.arrivals')]}
        scenes={{
          first: <StationBoard dac="DEPARTURES" {...board} />,
          second: <StationBoard dac="ARRIVALS" {...board} />,
        }}
        startIndex={dacActive && dacActive !== 'DEPARTURES' ? 1 : 0}
        isLazy
        lazyPlaceHolder={() => <Spinner />}
        paddingTop={spacing['spacing-03']}
      />
    </Page>
  );
}

/** One station with its two boards. A link that finds it open brings new parameters, and so opens it afresh. */
export function StationsSearchResult({ navigation }: ScreenProps<'StationsSearchResult'>) {
  const { params } = navigation.state;
  const [opening, setOpening] = useState({ params, count: 0 });
  if (params !== opening.params) setOpening({ params, count: opening.count + 1 });
  return <Boards key={opening.count} {...params} onBack={() => navigation.goBack()} />;
}

/*
 * Shows parts of the route planner, one story each, from the error view to the rows of transport
 * options. Their data is fixed and made when the module loads; handlers raise an alert or do
 * nothing. Only the transport rows change when pressed, through a small wrapper that holds their
 * state.
 */
import { type ComponentProps, useState } from 'react';
import { IconKeys } from '@/designSystem';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { RoutePlannerErrorView } from '@/features/RoutePlanner/components/RoutePlannerErrorView';
import { RoutePlannerOptionsRow } from '@/features/RoutePlanner/components/RoutePlannerOptionsRow';
import { SearchBox } from '@/features/RoutePlanner/components/SearchBox';
import { SectionHeaderDay } from '@/features/RoutePlanner/components/SectionHeaderDay';
import { TransportOptionsRow } from '@/features/RoutePlanner/components/travelOptions/TransportOptionsRow';
import { LocationType, type RouteTripOptions } from '@/features/RoutePlanner/records';
import { alertOn, flag, Story, story } from '../storyKit';

const title = 'Features/RoutePlanner/Components';

/**
 * The annotation lets the compiler report a required field that is missing here.
 */
const routeTripOptions: RouteTripOptions = {
  startTrip: 'ALL',
  endTrip: 'ALL',
  transferTime: 0,
  transportOptions: ['BUS', 'TRAIN', 'TRAM'],
  economic: 0,
};

/**
 * One error for all drawings, so only `showOptions` varies in the story below.
 */
const error = new OrvelError(ErrorTypes.MYORVEL_LOGIN_ERROR, {
  category: ErrorCategories.FAILED_AUTHENTICATION,
});

export const errorView = story({
  title,
  name: 'RoutePlannerErrorView',
  controls: { showOptions: flag(true) },
  // The controls are spread first, so the props written out after them win if names ever meet.
  Example: ({ controls }) => (
    <RoutePlannerErrorView
      {...controls}
      error={error}
      routeTripOptions={routeTripOptions}
      openOptionsModal={alertOn('open options modal')}
      onRefresh={alertOn('on refresh')}
    />
  ),
});

export const optionsRow = story({
  title,
  name: 'RoutePlannerOptionsRow',
  Example: () => <RoutePlannerOptionsRow onPress={() => {}} />,
});

/**
 * Both locations have a type and nothing else, no name or id. The object has no annotation, so its
 * fields are checked only where it is spread into `SearchBox`.
 */
const SearchBoxMockData = {
  departure: { type: LocationType.TRAIN_STOP },
  destination: { type: LocationType.TRAIN_STOP },
  inlineSearch: true,
  departurePlaceHolder: 'Departure placeholder',
  destinationPlaceHolder: 'Destination placeholder',
  onSearchTrips: alertOn('On search trips'),
  onChange: alertOn('On change'),
  onChangeText: alertOn('On change text'),
};

export const searchBox = story({
  title,
  name: 'SearchBox',
  Example: () => <SearchBox {...SearchBoxMockData} />,
});

export const sectionHeaderDay = story({
  title,
  name: 'SectionHeaderDay',
  Example: () => <SectionHeaderDay text="Text" />,
});

/**
 * Without `as const` the type would widen to `string`, which a prop that takes only certain words
 * refuses. The same goes for the three below.
 */
const TravelOptionsRowData1 = { icon: IconKeys.L_TRAIN, type: 'checkbox' } as const;
const TravelOptionsRowData2 = { icon: IconKeys.BUS, type: 'switch' } as const;
const TravelOptionsRowData3 = { icon: IconKeys.METRO, type: 'checkbox' } as const;
const TravelOptionsRowData4 = { icon: IconKeys.TRAM, type: 'switch' } as const;

/**
 * Taken from the component's own props, so a change there reaches this type. `isOn` is the
 * wrapper's addition.
 */
type LivingRowProps = Pick<ComponentProps<typeof TransportOptionsRow>, 'icon' | 'type'> & { isOn?: boolean };

/**
 * The row is told from outside whether it is checked, so something must remember it: a press turns
 * false into true, and the next drawing passes that down.
 */
function LivingRow({ isOn = false, ...row }: LivingRowProps) {
  // `isOn` counts only at the first drawing; a later change of it leaves the row as it is.
  const [isChecked, setChecked] = useState(isOn);
  return (
    <TransportOptionsRow
      {...row}
      description="Mocked description"
      isChecked={isChecked}
      onPress={() => setChecked(!isChecked)}
    />
  );
}

export const transportOptionsRow = story({
  title,
  name: 'TransportOptionsRow',
  // A checkbox and a switch that start off, then one of each that starts on, so both kinds are
  // seen in both states.
  Example: ({ story }) => (
    <Story story={story}>
      <LivingRow {...TravelOptionsRowData1} />
      <LivingRow {...TravelOptionsRowData2} />
      <LivingRow {...TravelOptionsRowData3} isOn />
      <LivingRow {...TravelOptionsRowData4} isOn />
    </Story>
  ),
});

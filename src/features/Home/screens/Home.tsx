import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { HeaderFrame } from '@/designSystem/headers/HeaderFrame';
import { useStatusBar } from '@/designSystem/headers/useStatusBar';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H20 } from '@/designSystem/typography/text';
import { RoutePlannerOptionsRow } from '@/features/RoutePlanner/components/RoutePlannerOptionsRow';
import { SearchBox } from '@/features/RoutePlanner/components/SearchBox';
import { useSearch, useTravelOptions } from '@/features/RoutePlanner/hooks/useSearch';
import { swithRoutePlannerLocations } from '@/features/RoutePlanner/state/routeplanner/actions';
import { getDeparture, getDestination } from '@/features/RoutePlanner/state/routeplanner/selectors';
import { setSelectedTripIndex } from '@/features/RoutePlanner/state/trips/actions';
import { getSelectedTripIndex } from '@/features/RoutePlanner/state/trips/selectors';
import { useWelcome } from '@/features/Welcome/hooks/useWelcome';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { fontMultiplierIsBelowThreshold, useFocusOnScreenFocus } from '@/services/accessibility';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { AddLocationRow } from '../components/AddLocationRow';
import { HomeBanner } from '../components/HomeBanner';
import { TouchTable } from '../components/touchTable/TouchTable';
import { useShortcuts } from '../hooks/useShortcuts';
import { useTripLink } from '../hooks/useTripLink';
import { toggleTutorialStatus } from '../state/tutorial/actions';
import { isTouchTableTutorialSeen } from '../state/tutorial/selectors';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.ui_01 },
    statusStrip: { minHeight: 4 },
    // One colour behind them all: phones round the edges of texts and views apart, and white would shine through.
    head: { backgroundColor: colors.top_navigation_ui_01 },
    title: {
      paddingHorizontal: spacing['spacing-05'],
      paddingTop: spacing['spacing-02'],
      paddingBottom: spacing['spacing-04'],
    },
  });

type Props = ScreenProps & Themed<typeof createStyles>;

/** Where the app opens. */
export const Home = withTheme(createStyles, (props: Props) => {
  const { navigation, styles, theme } = props;

  useWelcome(navigation);
  useTripLink(navigation);
  useStatusBar(theme.colors.top_navigation_ui_01);
  useForgetSelectedTrip(useIsFocused());

  return (
    <View style={styles.screen}>
      <HeaderFrame style={styles.statusStrip} />
      <HomeSearchAndTouchTable {...props} />
    </View>
  );
});

/** The two ends of a journey, and the traveller's own places to plan with. */
function HomeSearchAndTouchTable({ navigation, styles }: Props) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const departure = useAppSelector(getDeparture);
  const destination = useAppSelector(getDestination);
  const isTutorialSeen = useAppSelector(isTouchTableTutorialSeen);
  const openSearch = useSearch(navigation);
  const openTravelOptions = useTravelOptions(navigation);
  const { onAdd, ...shortcuts } = useShortcuts(navigation);
  const [isTableTouched, setTableTouched] = useState(false);
  const departureField = useRef<ViewInstance>(null);

  useFocusOnScreenFocus(isFocused, departureField);

  const swapEnds = () => {
    if (departure && destination) triggerHaptic(HapticEvents.SALES_SWITCH_LOCATION);
    dispatch(swithRoutePlannerLocations());
  };

  return (
    <ScrollView scrollEnabled={!isTableTouched} bounces={false} showsVerticalScrollIndicator={false}>
      <View style={styles.head}>
        {/* Large texts need its room. */}
        {fontMultiplierIsBelowThreshold(1.5) && <HomeBanner />}
        <H20
          fontFamily={fonts.medium}
          style={styles.title}
          maxFontSizeMultiplier={1.5}
          accessibilityRole="header"
        >
          {translate('home.searchPlaceholder')}
        </H20>
        <SearchBox
          departure={departure}
          destination={destination}
          departureRef={departureField}
          onSearchTrips={(end) => openSearch(end, { closeOnSelect: true })}
          onChange={swapEnds}
        />
      </View>
      <RoutePlannerOptionsRow isForNextSearch onPress={openTravelOptions} />
      <AddLocationRow onPress={onAdd} />
      <TouchTable
        {...shortcuts}
        showTutorial={isFocused && !isTutorialSeen}
        onTutorialEnd={() => dispatch(toggleTutorialStatus('touchtable', true))}
        onTouchChange={setTableTouched}
      />
    </ScrollView>
  );
}

/** Back on the home screen, the list of trips has no row to return to any more. */
function useForgetSelectedTrip(isFocused: boolean): void {
  const dispatch = useAppDispatch();
  const selectedTripIndex = useAppSelector(getSelectedTripIndex);
  useEffect(() => {
    if (isFocused && selectedTripIndex) dispatch(setSelectedTripIndex(null));
  }, [isFocused, selectedTripIndex, dispatch]);
}

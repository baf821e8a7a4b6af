import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type ViewInstance, type ViewProps } from 'react-native';
import { fonts, H15, H17, spacing, useTheme } from '@/designSystem';
import { SpokenAs } from '@/designSystem/selection/SpokenAs';
import { type Location, LocationClass } from '@/features/RoutePlanner/records';
import { getLocationName } from '@/features/RoutePlanner/rules/places';
import { didLocationPlatformChange } from '@/features/RoutePlanner/rules/punctuality';
import { getPlatformText, sayStop } from '../../rules/legTexts';
import { getPlaceLook } from '../../rules/placeLook';
import { Description, type DescriptionProps } from './Description';
import { JourneyLine, JourneyMarker } from './JourneyLine';
import { JourneyTime } from './JourneyTime';
import { getRowLayout, LINE_HEIGHT } from './row';

type Props = DescriptionProps &
  Pick<ViewProps, 'accessibilityLabel' | 'accessibilityActions' | 'onAccessibilityAction'> & {
    /** No row follows, so no line leads on. */
    isLast?: boolean;
    showOnTime?: boolean;
    /** What may keep the traveller from the ride here. */
    setback?: string;
    /** Stands under the description. */
    children?: ReactNode;
    ref?: Ref<ViewInstance>;
  };

const isStop = (location: Location) => location.class === LocationClass.STOP;

function LocationName({ location }: { location: Location }) {
  const theme = useTheme();
  const Name = isStop(location) ? H15 : H17;
  return (
    <Name
      fontFamily={isStop(location) ? fonts.book : fonts.bold}
      style={[styles.name, getPlaceLook(location, theme.colors.text_01, theme, location.cancelled)]}
    >
      {getLocationName(location)}
    </Name>
  );
}

function Setback({ location, text }: { location: Location; text: string }) {
  const theme = useTheme();
  return (
    <H15 fontFamily={fonts.bold} style={getPlaceLook(location, theme.colors.destructive_text_01, theme)}>
      {text}
    </H15>
  );
}

function PlatformInfo({ location }: { location: Location }) {
  const theme = useTheme();
  const text = getPlatformText(location);
  if (!text) return null;
  const hasChanged = didLocationPlatformChange(location);
  const color = hasChanged ? theme.colors.destructive_text_01 : theme.colors.text_01;
  return (
    <H15
      fontFamily={hasChanged ? fonts.bold : fonts.medium}
      style={getPlaceLook(location, color, theme, location.cancelled)}
    >
      {text}
    </H15>
  );
}

/**
 * One place on the line. A screen reader takes its time, name and platform as one; the description stands
 * apart, because nothing that can be pressed is reached within such a whole.
 */
export function JourneyLocation({
  journey,
  location,
  isLast,
  showDetails = true,
  showOnTime,
  setback,
  openJourney,
  accessibilityLabel = sayStop(location, journey),
  children,
  ...spoken
}: Props) {
  const row = { journey, location };
  const { hasTimeColumn, timeWidth, textIndent } = getRowLayout();
  const time = (
    <JourneyTime
      {...row}
      showOnTime={showOnTime}
      style={hasTimeColumn ? { width: timeWidth } : styles.timeLine}
    />
  );
  return (
    <View style={showDetails ? styles.roomyRow : styles.row}>
      {!isLast && <JourneyLine {...row} />}
      <SpokenAs style={styles.head} text={accessibilityLabel} testID="trip.place" {...spoken}>
        {hasTimeColumn && time}
        <JourneyMarker {...row} />
        <View style={styles.texts}>
          {!hasTimeColumn && time}
          <LocationName location={location} />
          {/* A ride that was missed has left, but what is said of it still holds. */}
          {setback && <Setback location={journey.isMissed ? journey.destination : location} text={setback} />}
          {showDetails && <PlatformInfo location={location} />}
        </View>
      </SpokenAs>
      <View style={{ marginLeft: textIndent }}>
        <Description {...row} showDetails={showDetails} openJourney={openJourney} />
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingBottom: spacing['spacing-05'] },
  roomyRow: { paddingBottom: spacing['spacing-06'] },
  head: { flexDirection: 'row' },
  texts: { flex: 1 },
  name: { lineHeight: LINE_HEIGHT },
  timeLine: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: spacing['spacing-04'],
  },
});

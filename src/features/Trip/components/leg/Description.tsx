import { Pressable, StyleSheet, View } from 'react-native';
import { getUseNevoForOccupancy } from '@/config/settings';
import { dimensions, fonts, H15, Icon, IconKeys, spacing, useTheme } from '@/designSystem';
import { TravelMessageAlerts } from '@/features/RoutePlanner/components/TravelMessageAlerts';
import { type Journey, JourneyType, LocationClass } from '@/features/RoutePlanner/records';
import { getDirectionText, getOwnWayText, getVehicleName } from '../../rules/legTexts';
import { Occupancy, OccupancyPlaceholder } from './Occupancy';
import type { RowProps } from './row';

export type DescriptionProps = RowProps & {
  /** The platform and, where a leg begins, all about its vehicle. */
  showDetails?: boolean;
  openJourney?: (journey: Journey) => void;
};

/** The vehicle's name leads to its whole run; the whole line takes the press. */
function DirectionInfo({ journey, openJourney }: Pick<DescriptionProps, 'journey' | 'openJourney'>) {
  const { colors } = useTheme();
  if (!journey.direction || journey.type === JourneyType.WALK) return null;
  const name = getVehicleName(journey);
  const direction = getDirectionText(journey.direction);
  if (!name) {
    return (
      <H15 color={colors.text_02} style={styles.line}>
        {direction}
      </H15>
    );
  }
  const afterName = `  ${direction}`;
  return (
    <Pressable role="button" style={styles.button} onPress={() => openJourney?.(journey)}>
      {({ pressed }) => (
        <H15 color={colors.text_02}>
          <H15 fontFamily={fonts.bold} color={pressed ? colors.link_pressed_01 : colors.link_01}>
            {name}
          </H15>
          {afterName}
        </H15>
      )}
    </Pressable>
  );
}

function JourneyDuration({ journey }: { journey: Journey }) {
  const color = useTheme().colors.walk_color_01;
  const text = getOwnWayText(journey);
  if (!text) return null;
  return (
    <View style={[styles.line, styles.duration]}>
      {journey.type === JourneyType.WALK && (
        <Icon name={IconKeys.WALK_GRAY} size={dimensions.boxIntoSize} color={color} flat />
      )}
      <H15 color={color} style={styles.durationText}>
        {text}
      </H15>
    </View>
  );
}

/** What stands under the name of a place: the leg's news where it begins, the place's own where it ends. */
export function Description({ journey, location, showDetails, openJourney }: DescriptionProps) {
  if (location.class === LocationClass.DESTINATION) {
    return <TravelMessageAlerts notes={location.notes} alertStyle={styles.banner} />;
  }
  if (location.class !== LocationClass.DEPARTURE) return null;
  return (
    <>
      {showDetails && (
        <>
          <DirectionInfo journey={journey} openJourney={openJourney} />
          <JourneyDuration journey={journey} />
          {!getUseNevoForOccupancy() && <OccupancyPlaceholder />}
          <Occupancy journey={journey} />
        </>
      )}
      <TravelMessageAlerts
        messages={journey.messages}
        notes={[...journey.notes, ...(location.notes ?? [])]}
        alertStyle={styles.banner}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center', paddingVertical: spacing['spacing-03'] },
  line: { marginTop: spacing['spacing-03'] },
  duration: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-02'] },
  durationText: { flexShrink: 1 },
  banner: { marginTop: spacing['spacing-03'], marginBottom: 0, borderRadius: 6 },
});

/*
 * Shows a single location row, the two location lists and the fading container, filled with sample
 * stations and translated texts. The row only reports its selection, while the plain list keeps
 * the chosen id in state and so moves its own selection.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Faded, H15, LocationList, LocationListWithSections, useTheme } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { sampleStations } from '@/designSystem/places/sampleStations';
import { translate } from '@/i18n/translate';
import { action, choice, colour, flag, number, Story, story } from '../../storyKit';

const title = 'Design System/Places';

export const locationListItem = story({
  title,
  name: 'LocationListItem',
  controls: { isSelected: flag(false), isDisabled: flag(false), showActivityIndicator: flag(false) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <LocationListItem
        {...controls}
        title={translate('settings.location.useLocation')}
        subTitle={translate('stations.sections.nearby')}
        iconName="CURRENT-LOCATION"
        onSelect={action('onSelect')}
      />
    </Story>
  ),
});

export const locationList = story({
  title,
  name: 'LocationList',
  Example: ({ story }) => {
    // The second sample starts as selected; the optional chaining gives undefined, and so no
    // selected id, if the samples hold fewer than two stations.
    const [selectedLocationId, setSelected] = useState(sampleStations[1]?.id);
    return (
      <Story story={story}>
        <LocationList
          locations={sampleStations}
          describe={() => ({ iconName: 'STATION', subTitle: translate('stations.sections.stations') })}
          selectedLocationId={selectedLocationId}
          onLocationSelect={({ id }) => setSelected(id)}
        />
      </Story>
    );
  },
});

export const locationListWithSections = story({
  title,
  name: 'LocationListWithSections',
  // This list is given no props and is rendered without the Story wrapper that the others have.
  Example: () => <LocationListWithSections />,
});

export const faded = story({
  title,
  name: 'Faded',
  controls: { direction: choice(['up', 'down'], 'up'), height: number(60), color: colour('#0065ae') },
  // The direction is also the key, so switching it from up to down makes React mount a new Faded.
  // Changing height or color only updates the one already mounted.
  Example: ({ controls, story }) => {
    const { text_01 } = useTheme().colors;
    return (
      <Story story={story}>
        <Faded {...controls} key={controls.direction} style={{ padding: 16 }}>
          <View>
            {sampleStations.map(({ name }) => (
              <H15 key={name} color={text_01}>
                {name}
              </H15>
            ))}
          </View>
        </Faded>
      </Story>
    );
  },
});

import { SectionList, StyleSheet } from 'react-native';
import { lightTheme } from '../theme/lightTheme';
import { H14 } from '../typography/text';
import { LocationListItem } from './LocationListItem';
import { sampleStations } from './sampleStations';

const sections = ['Favorites', 'Recent'].map((title) => ({ title, data: sampleStations }));

/** A sample of places in sections. */
export const LocationListWithSections = () => (
  <SectionList
    testID="routeplanner.locations.list"
    sections={sections}
    keyExtractor={({ id }, position) => id + position}
    renderSectionHeader={({ section }) => (
      <H14 color={lightTheme.colors.text_01} style={styles.header}>
        {section.title}
      </H14>
    )}
    renderItem={({ item }) => <LocationListItem title={item.name} iconName="STATION" onSelect={() => {}} />}
  />
);

const styles = StyleSheet.create({ header: { padding: 8, backgroundColor: '#dedede' } });

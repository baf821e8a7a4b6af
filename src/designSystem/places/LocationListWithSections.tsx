import { SectionList, StyleSheet, Text } from 'react-native';
import { LocationListItem } from './LocationListItem';
import { sampleStations } from './sampleStations';

const sections = ['Favorites', 'Recent'].map((title) => ({ title, data: sampleStations }));

/** A sample of places in sections. */
export const LocationListWithSections = () => (
  <SectionList
    testID="routeplanner.locations.list"
    sections={sections}
    keyExtractor={({ id }, position) => id + position}
    renderSectionHeader={({ section }) => <Text style={styles.header}>{section.title}</Text>}
    renderItem={({ item }) => <LocationListItem title={item.name} iconName="STATION" onSelect={() => {}} />}
  />
);

const styles = StyleSheet.create({ header: { padding: 8, backgroundColor: '#dedede' } });

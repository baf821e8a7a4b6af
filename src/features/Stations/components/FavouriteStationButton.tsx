import { Pressable, StyleSheet } from 'react-native';
import { litStarInHeader, TintedImage, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Station } from '../records';
import { addFavouriteStations, removeFavouriteStations } from '../state/actions';
import { isFavouriteStation } from '../state/selectors';

/** The star in the header of a station. */
export function FavouriteStationButton({ station }: { station: Station }) {
  const dispatch = useAppDispatch();
  const { operation_text_01 } = useTheme().colors;
  const isFavourite = useAppSelector((state) => isFavouriteStation(state, station));
  return (
    <Pressable
      style={styles.button}
      onPress={() => dispatch((isFavourite ? removeFavouriteStations : addFavouriteStations)(station))}
      accessibilityRole="button"
      accessibilityLabel={translate(
        isFavourite ? 'stations.sections.favorites' : 'stations.accessibility.addFavourites',
      )}
    >
      <TintedImage
        source={
          isFavourite
            ? require('@/assets/icons/favorite.png')
            : require('@/assets/icons/star-round-outline.png')
        }
        size={24}
        color={isFavourite ? litStarInHeader : operation_text_01}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});

import { ScrollView, StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeContext';
import { FavoriteSwipeRow } from './FavoriteSwipeRow';

type FavoriteItem = {
  type: string;
  id: string;
  location: unknown;
  title: string;
  description?: string;
  checked: boolean;
};

type ListBlockProps = { items: readonly FavoriteItem[]; isEditMode: boolean } & Record<
  'onItemPress' | 'onLongPress' | 'onPressRemove' | 'onCheckedChange',
  (item: FavoriteItem) => void
>;

/** Favourites that can be opened and removed. No screen shows it. */
export const ListBlock = ({ items, isEditMode, onItemPress, onLongPress, onPressRemove }: ListBlockProps) => (
  <View style={[styles.block, { borderTopColor: useTheme().colors.cell_separator_01 }]}>
    <ScrollView keyboardShouldPersistTaps="always">
      {items.map((item) => (
        <FavoriteSwipeRow
          key={item.id}
          title={item.title}
          subTitle={item.description}
          isEditMode={isEditMode}
          onPress={() => onItemPress(item)}
          onLongPress={() => onLongPress(item)}
          onPressRemove={() => onPressRemove(item)}
        />
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({ block: { flex: 1, borderTopWidth: 1 } });

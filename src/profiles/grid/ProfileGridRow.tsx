import { StyleSheet, View } from 'react-native';
import type { ProfileItem, ProfileSection } from '../profileSections';
import { openRoute, tileOf } from './gridItem';
import { ProfileMediaCard } from './ProfileMediaCard';
import type { GridActions } from './useGridActions';

export function columnsOf(section: ProfileSection): number {
  return section === 'grid' ? 2 : 3;
}

interface ProfileGridRowProps {
  items: readonly ProfileItem[];
  section: ProfileSection;
  actions: GridActions;
}

/** One line of a section's tiles. */
export function ProfileGridRow({ items, section, actions }: ProfileGridRowProps) {
  const cell = columnsOf(section) === 2 ? styles.half : styles.third;
  return (
    <View style={styles.row}>
      {items.map((item, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a reused row must reuse its tiles too.
        <View key={column} style={cell}>
          <ProfileMediaCard
            {...tileOf(item, section)}
            href={openRoute(item, section)}
            onPress={() => actions.open(item)}
            option={actions.optionFor(item)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center', width: '100%', maxWidth: 960, paddingHorizontal: 1 },
  half: { width: '50%', paddingHorizontal: 5, paddingVertical: 4 },
  third: { width: '33.333333%', padding: 1 },
});

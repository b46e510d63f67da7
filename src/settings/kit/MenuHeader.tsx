import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';

/** The header of a menu that is closed rather than left by "back". */
export function MenuHeader({ title, onClose }: { title: string; onClose: () => void }) {
  return (
    <View style={styles.header}>
      <View style={styles.titles}>
        <AppText role="heading" variant="title" numberOfLines={1}>
          {title}
        </AppText>
        <View style={styles.bar} />
      </View>
      <IconButton icon="close" label="Cerrar menú" onPress={onClose} filled />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingHorizontal: 16 },
  titles: { flex: 1, gap: 4 },
  bar: { width: 26, height: 3, borderRadius: 2, backgroundColor: VESK_PRIMARY },
});

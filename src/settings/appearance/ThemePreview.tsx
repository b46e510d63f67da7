import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { IconTile } from '../kit/IconTile';
import { useMenuColors } from '../kit/useMenuColors';

/** A sketch of a post in the current theme. */
export function ThemePreview() {
  const { card, border, text, secondaryText, accent, accentSurface } = useMenuColors();
  return (
    <View aria-hidden style={[styles.card, { backgroundColor: card, borderColor: border }]}>
      <View style={styles.row}>
        <IconTile icon="person" size={34} />
        <View style={styles.bars}>
          <View style={[styles.bar, styles.name, { backgroundColor: secondaryText }]} />
          <View style={[styles.bar, { backgroundColor: border }]} />
        </View>
      </View>
      <View style={[styles.picture, { backgroundColor: accentSurface }]}>
        <Icon name="play-circle" size={44} color={accent} />
      </View>
      <View style={styles.row}>
        <Icon name="heart-outline" size={20} color={text} />
        <Icon name="chatbubble-outline" size={19} color={text} />
        <Icon name="bookmark-outline" size={19} color={text} style={styles.last} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', gap: 12, width: '100%', maxWidth: 400, padding: 14, borderRadius: 20, borderWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bars: { gap: 6 },
  bar: { width: 72, height: 8, borderRadius: 4 },
  name: { width: 116, opacity: 0.6 },
  picture: { alignItems: 'center', justifyContent: 'center', height: 124, borderRadius: 14 },
  last: { marginLeft: 'auto' },
});

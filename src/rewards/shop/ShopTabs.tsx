/*
 * Draws a row of equally wide tiles, each with an icon and a label, for the kinds of goods in the
 * shop. It takes no props and keeps no state, so nothing else on the page can move the highlight.
 */
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Card } from '../kit/Card';

/**
 * Each `key` serves as the React key and as the key of the text given to `t`. The order counts,
 * because the entry at the front gets the highlight.
 */
const TILES = [
  { key: 'frames', icon: 'ellipse-outline' },
  { key: 'badges', icon: 'shield-outline' },
  { key: 'boxes', icon: 'gift-outline' },
] as const;

/** Names what the shop sells. The tiles are no controls, and the first is always the highlighted one. */
export function ShopTabs() {
  const t = useKeyedText();
  const { theme } = useTheme();
  return (
    <View style={styles.tiles}>
      {TILES.map(({ key, icon }, index) => {
        // Index 0 decides the colour here and the background below, so both conditions have to
        // change together.
        const color = index === 0 ? theme.primary : theme.text;
        return (
          <Card key={key} style={[styles.tile, index === 0 && styles.highlighted]}>
            <Icon name={icon} size={18} color={color} />
            <AppText variant="caption" weight="bold" style={{ color }}>
              {t(key)}
            </AppText>
          </Card>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 6 },
  tile: { flex: 1, alignItems: 'center', gap: 3, paddingVertical: 8, borderRadius: 16 },
  highlighted: { backgroundColor: '#F3E8FF', borderColor: '#E9D5FF' },
});

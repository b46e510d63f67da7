/*
 * Draws a motionless placeholder with the outline of a post card: avatar and two name bars, two
 * text bars, a square picture and four action bars. It takes no data and shares the card's border
 * and corner styles, so changes there reach both.
 */
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { Bone } from '../Skeleton';
import { CARD_PADDING, cardStyles } from './cardStyles';

/** The grey shape of a post with a picture. */
export function PostSkeleton() {
  const { theme } = useTheme();
  // The 42 by 42 bone gets a radius of 21, which makes it a circle.
  return (
    <View style={[cardStyles.card, styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={styles.line}>
        <Bone width={42} height={42} />
        <View style={styles.names}>
          <Bone width="45%" />
          <Bone width="28%" />
        </View>
      </View>
      <Bone width="100%" />
      <Bone width="65%" />
      <View style={[styles.picture, { backgroundColor: theme.border }]} />
      <View style={styles.line}>
        {['like', 'comment', 'share', 'save'].map((action) => (
          <Bone key={action} width={48} height={16} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: CARD_PADDING },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 11 },
  names: { flex: 1, gap: 8 },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 14 },
});

/*
 * Paints the decorative half of the wide sign-in page: a brand line, a headline with a short text,
 * a tilted card with two floating chips, and a closing line. It takes no props, holds no state and
 * reads no palette, so its colours stay the same when the person switches between light and dark.
 * AuthLayout mounts it beside the form on wide windows and leaves it out on narrow ones.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';

/** What awaits behind the sign-in; only wide windows have room for it. */
export function AuthHero() {
  // The four blocks are direct children of the gradient, which spreads them from top to bottom. In
  // the scene the chips come after the card on purpose: later siblings are painted over earlier
  // ones, so moving them up would let the card hide their inner edges.
  return (
    <LinearGradient colors={['#211033', '#38125B', '#211033']} style={styles.hero}>
      <View style={styles.brand}>
        <KorvexLogo size={42} />
        <AppText weight="heavy" color="onFill" style={styles.name}>
          Korvex
        </AppText>
      </View>
      <View>
        <View style={styles.tag}>
          <View style={styles.dot} />
          <AppText phrase="TU PRÓXIMO DESCUBRIMIENTO" variant="tiny" weight="bold" style={styles.tagText} />
        </View>
        <AppText
          phrase={'Tu contenido.\nTu gente.\nTu momento.'}
          weight="heavy"
          color="onFill"
          style={styles.headline}
        />
        <AppText
          phrase="Videos, música y una comunidad para compartir lo que te gusta. Todo empieza aquí."
          style={styles.text}
        />
      </View>
      <View style={styles.scene}>
        <LinearGradient colors={['#B245ED', '#6F30E9']} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
          <View style={styles.play}>
            <Icon name="play" size={26} color={ON_FILL} />
          </View>
          <AppText phrase="Dale play a tu mundo" variant="heading" color="onFill" />
        </LinearGradient>
        <View style={[styles.chip, styles.rhythm]}>
          <Icon name="musical-notes" size={16} color="#6F30E9" />
          <AppText phrase="Tu ritmo" variant="note" weight="bold" style={styles.chipText} />
        </View>
        <View style={[styles.chip, styles.community]}>
          <Icon name="people" size={16} color="#6F30E9" />
          <AppText phrase="Tu comunidad" variant="note" weight="bold" style={styles.chipText} />
        </View>
      </View>
      <AppText phrase="Descubre. Conecta. Comparte." variant="note" style={styles.footer} />
    </LinearGradient>
  );
}

/**
 * The scene has a fixed size because the chips are placed against its edges, not the card's. The
 * card, 240 by 150 in a box of 300 by 210, leaves 30 free on each side before its rotation. The
 * chip at top 6 therefore starts 24 above the card, and the one at bottom 4 ends 26 below it.
 * Change the scene or card size and these offsets need another look.
 */
const styles = StyleSheet.create({
  hero: { flex: 1, padding: 40, justifyContent: 'space-between', gap: 28 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { fontSize: 20, lineHeight: 26 },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 16 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#C77DFF' },
  tagText: { letterSpacing: 1.2, color: '#D9C4F2' },
  headline: { fontSize: 42, lineHeight: 48, letterSpacing: -0.8 },
  text: { maxWidth: 360, marginTop: 14, lineHeight: 23, color: '#D0C3DF' },
  scene: { alignSelf: 'center', width: 300, height: 210, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: 240,
    height: 150,
    borderRadius: 26,
    padding: 20,
    justifyContent: 'space-between',
    transform: [{ rotate: '-5deg' }],
    boxShadow: '0 18px 40px rgba(0, 0, 0, 0.35)',
  },
  play: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.22)',
  },
  chip: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 13,
    paddingVertical: 9,
    borderRadius: 16,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 8px 20px rgba(0, 0, 0, 0.25)',
  },
  chipText: { color: '#2B1740' },
  rhythm: { top: 6, right: 0, transform: [{ rotate: '6deg' }] },
  community: { bottom: 4, left: 0, transform: [{ rotate: '3deg' }] },
  footer: { color: '#B9A6CF' },
});

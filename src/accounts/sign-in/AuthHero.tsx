import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Icon } from '@/shell/icons/Icon';

/** What awaits behind the sign-in; only wide windows have room for it. */
export function AuthHero() {
  return (
    <LinearGradient colors={['#211033', '#38125B', '#211033']} style={styles.hero}>
      <View style={styles.brand}>
        <KorvexLogo size={42} />
        <Text style={styles.name}>Korvex</Text>
      </View>
      <View>
        <View style={styles.tag}>
          <View style={styles.dot} />
          <Text style={styles.tagText}>{uiText('TU PRÓXIMO DESCUBRIMIENTO')}</Text>
        </View>
        <Text style={styles.headline}>{uiText('Tu contenido.\nTu gente.\nTu momento.')}</Text>
        <Text style={styles.text}>
          {uiText('Videos, música y una comunidad para compartir lo que te gusta. Todo empieza aquí.')}
        </Text>
      </View>
      <View style={styles.scene}>
        <LinearGradient colors={['#B245ED', '#6F30E9']} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
          <View style={styles.play}>
            <Icon name="play" size={26} color="#FFFFFF" />
          </View>
          <Text style={styles.cardText}>{uiText('Dale play a tu mundo')}</Text>
        </LinearGradient>
        <View style={[styles.chip, styles.rhythm]}>
          <Icon name="musical-notes" size={16} color="#6F30E9" />
          <Text style={styles.chipText}>{uiText('Tu ritmo')}</Text>
        </View>
        <View style={[styles.chip, styles.community]}>
          <Icon name="people" size={16} color="#6F30E9" />
          <Text style={styles.chipText}>{uiText('Tu comunidad')}</Text>
        </View>
      </View>
      <Text style={styles.footer}>{uiText('Descubre. Conecta. Comparte.')}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  hero: { flex: 1, padding: 40, justifyContent: 'space-between', gap: 28 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { fontSize: 20, fontWeight: '800', color: '#FFFFFF' },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 16 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: '#C77DFF' },
  tagText: { fontSize: 11, fontWeight: '700', letterSpacing: 1.2, color: '#D9C4F2' },
  headline: { fontSize: 42, lineHeight: 48, fontWeight: '800', letterSpacing: -0.8, color: '#FFFFFF' },
  text: { maxWidth: 360, marginTop: 14, fontSize: 15, lineHeight: 23, color: '#D0C3DF' },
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
  cardText: { fontSize: 17, fontWeight: '700', color: '#FFFFFF' },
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
  chipText: { fontSize: 13, fontWeight: '700', color: '#2B1740' },
  rhythm: { top: 6, right: 0, transform: [{ rotate: '6deg' }] },
  community: { bottom: 4, left: 0, transform: [{ rotate: '3deg' }] },
  footer: { fontSize: 13, color: '#B9A6CF' },
});

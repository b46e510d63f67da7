import { LinearGradient } from 'expo-linear-gradient';
import { useRouter } from 'expo-router';
import Plus from 'lucide-react-native/icons/plus';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { ON_FILL } from '@/shell/theme/palettes';

const SPARKS = Array.from({ length: 12 }, (_, index) => {
  const angle = (index * 30 * Math.PI) / 180;
  return {
    left: 34 + 32 * Math.cos(angle),
    top: 34 + 32 * Math.sin(angle),
    opacity: index % 2 === 0 ? 0.7 : 0.35,
  };
});

/** Opens the camera from every tab; it is no tab itself. */
export const CameraButton = memo(function CameraButton({ isDark }: { isDark: boolean }) {
  useUiLanguage();
  const router = useRouter();
  return (
    <View style={styles.slot}>
      <View style={styles.box}>
        <View style={[styles.halo, { backgroundColor: isDark ? 'rgba(156,106,255,0.16)' : 'rgba(130,72,255,0.08)' }]} />
        {SPARKS.map((spark) => (
          <View key={`${spark.left}-${spark.top}`} style={[styles.spark, spark]} />
        ))}
        <Tap
          label={uiText('Abrir cámara')}
          accessibilityHint={uiText('Abre la cámara de Korvex')}
          onPress={() => router.push('/camara')}
          style={styles.button}
          pressedStyle={styles.pressed}
        >
          <LinearGradient
            colors={['#A27AFF', '#7C3AFF', '#6222ED']}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 1 }}
            style={styles.face}
          >
            <Plus size={27} strokeWidth={1.8} color={ON_FILL} />
          </LinearGradient>
        </Tap>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  slot: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  box: {
    width: 70,
    height: 70,
    marginBottom: 10,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  halo: { position: 'absolute', width: 66, height: 66, borderRadius: 33, pointerEvents: 'none' },
  spark: {
    position: 'absolute',
    width: 2,
    height: 2,
    borderRadius: 1,
    backgroundColor: '#AE87FF',
    pointerEvents: 'none',
  },
  button: { width: 52, height: 52, borderRadius: 26, boxShadow: '0 4px 10px rgba(123, 53, 255, 0.4)' },
  pressed: { opacity: 0.8, transform: [{ scale: 0.96 }] },
  face: {
    width: 52,
    height: 52,
    borderRadius: 26,
    borderWidth: 2,
    borderColor: '#B895FF',
    alignItems: 'center',
    justifyContent: 'center',
  },
});

import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

export function TabletToolbar({ height, onClose }: { height: number; onClose: () => void }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.toolbar, { height, backgroundColor: theme.background }]}>
      <Tap label={uiText('Cerrar reproductor')} onPress={onClose} style={styles.side}>
        <Icon name="close" size={24} color={theme.text} />
      </Tap>
      <View style={styles.name}>
        <KorvexLogo size={18} />
        <Text style={[styles.word, { color: theme.text }]}>
          Kor<Text style={{ color: theme.primary }}>vex</Text>
        </Text>
      </View>
      <View style={styles.side} />
    </View>
  );
}

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  side: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  name: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  word: { fontSize: 16, fontWeight: '700' },
});

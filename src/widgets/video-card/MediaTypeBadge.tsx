import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';

/** Tells on a picture what it stands for. */
export function MediaTypeBadge({ type = 'video' }: { type?: 'video' | 'music' }) {
  useUiLanguage();
  const isMusic = type === 'music';
  return (
    <View pointerEvents="none" style={styles.badge}>
      <Icon name={isMusic ? 'musical-note' : 'videocam'} size={11} color="#FFFFFF" />
      <Text style={styles.text}>{isMusic ? uiText('Música') : 'Video'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  text: { color: '#FFFFFF', fontSize: 10, lineHeight: 13, fontWeight: '600' },
});

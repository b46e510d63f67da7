import { type Href, useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useMenuColors } from '../kit/useMenuColors';

export function QuickAccess({ icon, title, path }: { icon: IconName; title: string; path: Href }) {
  const { accent, accentSurface } = useMenuColors();
  const router = useRouter();
  return (
    <Tap label={title} onPress={() => router.push(path)} style={[styles.tile, { backgroundColor: accentSurface }]}>
      <Icon name={icon} size={23} color={accent} />
      <AppText variant="callout" weight="semibold" centered>
        {title}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minHeight: 76,
    padding: 10,
    borderRadius: 18,
  },
});

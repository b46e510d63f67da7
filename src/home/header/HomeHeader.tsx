import { useRouter } from 'expo-router';
import Bell from 'lucide-react-native/icons/bell';
import Search from 'lucide-react-native/icons/search';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { unreadBadge } from '@/services/activity/activityItem';
import { useUnreadActivities } from '@/services/activity/useUnreadActivities';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Wordmark } from '@/shell/brand/Wordmark';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

export const HOME_HEADER_HEIGHT = 50;

const BORDER = { light: '#ECECF1', dark: '#29292E' };
const UNREAD = '#EF4444';

export const HomeHeader = memo(function HomeHeader() {
  useUiLanguage();
  const { theme, resolvedMode } = useTheme();
  const router = useRouter();
  const unread = useUnreadActivities();
  const notices = unread > 0 ? uiText('Notificaciones, {{value0}} sin leer', { value0: unread }) : 'Notificaciones';
  return (
    <View style={[styles.bar, { backgroundColor: theme.background, borderColor: BORDER[resolvedMode] }]}>
      <View style={styles.brand}>
        <View aria-hidden>
          <KorvexLogo variant="mark" size={29} interiorColor="#000000" />
        </View>
        <Wordmark role="heading" style={styles.name} />
      </View>
      <HeaderButton label={uiText(notices)} onPress={() => router.push('/(tabs)/activity')}>
        <Bell size={20} strokeWidth={2} color={unread > 0 ? VESK_PRIMARY : theme.text} />
        <UnreadBadge text={unreadBadge(unread)} />
      </HeaderButton>
      <HeaderButton label={uiText('Buscar')} onPress={() => router.push('/search')}>
        <Search size={20} strokeWidth={2} color={theme.text} />
      </HeaderButton>
    </View>
  );
});

function HeaderButton({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) {
  const { theme, isDark } = useTheme();
  const colors = { borderColor: theme.border, backgroundColor: isDark ? theme.field : theme.card };
  return (
    <Tap label={label} onPress={onPress} style={[styles.button, colors]}>
      {children}
    </Tap>
  );
}

function UnreadBadge({ text }: { text: string }) {
  const { theme } = useTheme();
  if (!text) return null;
  return (
    <View style={[styles.badge, text.length > 2 && styles.wideBadge, { borderColor: theme.background }]}>
      <AppText numberOfLines={1} weight="heavy" color="onFill" style={styles.badgeText}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: HOME_HEADER_HEIGHT,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  brand: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 5, minWidth: 0, marginRight: 2 },
  name: { flexShrink: 1, fontSize: 19, lineHeight: 23, letterSpacing: -0.65 },
  button: { width: 36, height: 36, borderWidth: 1, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -5,
    right: -5,
    height: 19,
    minWidth: 19,
    paddingHorizontal: 4,
    borderWidth: 2,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UNREAD,
    pointerEvents: 'none',
  },
  wideBadge: { minWidth: 27, paddingHorizontal: 5 },
  badgeText: { fontSize: 9, lineHeight: 12 },
});

import { StyleSheet } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useLogout } from '../account/useLogout';
import { useMenuColors } from './useMenuColors';

/** Asks, then signs the user out. */
export function LogoutButton({ destructive }: { destructive?: boolean }) {
  const t = useKeyedText();
  const colors = useMenuColors();
  const { working, confirmLogout } = useLogout();
  const look = destructive
    ? { backgroundColor: colors.dangerTint, borderColor: `${colors.danger}66` }
    : { backgroundColor: colors.surface, borderColor: colors.border };
  const color = destructive ? colors.danger : colors.text;
  return (
    <Tap
      label={t('logout')}
      onPress={confirmLogout}
      busy={working}
      style={[styles.button, look, working && styles.busy]}
    >
      {working ? <VeskLoader color={colors.accent} /> : <Icon name="log-out-outline" size={21} color={color} />}
      <AppText weight="bold" style={[styles.text, { color }]}>
        {t('logout')}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 16,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
  },
  busy: { opacity: 0.6 },
  text: { flexShrink: 1 },
});

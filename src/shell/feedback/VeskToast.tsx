import { Animated, StyleSheet, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useStore } from '@/state/Store';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { miniBarTop } from '../layout/bottomRoom';
import { AppText } from '../text/AppText';
import { ON_FILL, VESK_PRIMARY } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import type { ToastType } from './toast';
import { useToastCycle } from './useToastCycle';

interface VeskToastProps {
  visible: boolean;
  message: Wording;
  type?: ToastType;
  /** Called when the toast has faded out by itself: set `visible` to false there. */
  onHide?: () => void;
  /** How long it stays, in milliseconds. */
  duration?: number;
  /** Stays until `visible` is false. */
  persistent?: boolean;
}

const looks: Record<ToastType, ToastLook> = {
  success: { icon: 'checkmark', color: '#16C784' },
  error: { icon: 'cloud-offline-outline', color: '#EF4444' },
  info: { icon: 'information-circle-outline', color: VESK_PRIMARY },
};

interface ToastLook {
  icon: IconName;
  color: string;
}

const BACKGROUND = { dark: '#202024', light: '#17171A' };
const LEAST_BOTTOM = 105;
const ABOVE_MINI_BAR = 10;

/** For phones, where `showToast` has the message spoken. Browsers ignore both: they speak what has the role "alert". */
const HIDDEN_FROM_READERS = {
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as const;

/** A message that comes and goes near the bottom of the window. */
export function VeskToast(props: VeskToastProps) {
  const { visible, type = 'success', onHide, duration = 2200, persistent = false } = props;
  useUiLanguage();
  const message = uiText(props.message);
  const { resolvedMode } = useTheme();
  const motion = useToastCycle({ visible, message, type, onHide, duration, persistent });
  const bottom = Math.max(LEAST_BOTTOM, useStore(miniBarTop) + ABOVE_MINI_BAR);
  if (!visible) return null;
  const { icon, color } = looks[type];
  const backgroundColor = BACKGROUND[resolvedMode];
  return (
    <View {...HIDDEN_FROM_READERS} pointerEvents="none" style={[styles.place, { bottom }]}>
      <Animated.View role="alert" style={[styles.toast, { backgroundColor }, motion]}>
        <View style={[styles.tile, { backgroundColor: color }]}>
          <Icon name={icon} size={19} color={ON_FILL} />
        </View>
        <AppText numberOfLines={3} variant="callout" weight="semibold" color="onFill" style={styles.text}>
          {message}
        </AppText>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    // Above sheets, below alerts.
    zIndex: 200000,
    elevation: 200000,
    alignItems: 'center',
  },
  toast: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    width: '100%',
    maxWidth: 420,
    minHeight: 56,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 18,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.28)',
  },
  tile: { width: 34, height: 34, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
});

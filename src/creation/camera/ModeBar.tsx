import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { CAMERA_MODES, type CameraMode } from './cameraSettings';

const MODES = Object.keys(CAMERA_MODES) as CameraMode[];
const ICONS = { video: 'videocam-outline', photo: 'camera-outline', story: 'ellipse-outline' } as const;
/** Light enough to be read over a bright picture. */
const UNCHOSEN = '#D0D0D6';

interface Props {
  mode: CameraMode;
  disabled: boolean;
  onChoose: (mode: CameraMode) => void;
}

export function ModeBar({ mode: current, disabled, onChoose }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View role="tablist" style={[styles.bar, disabled && styles.off]}>
      {MODES.map((mode) => {
        const { label } = CAMERA_MODES[mode];
        const isChosen = mode === current;
        const color = isChosen ? theme.text : UNCHOSEN;
        return (
          <Tap
            key={mode}
            label={uiText(label)}
            role="tab"
            aria-selected={isChosen}
            disabled={disabled}
            onPress={() => onChoose(mode)}
            style={styles.tab}
          >
            {mode === 'short' ? (
              <ShortsIcon size={19} color={color} />
            ) : (
              <Icon name={ICONS[mode]} size={19} color={color} />
            )}
            <AppText
              phrase={label}
              variant="note"
              weight={isChosen ? 'bold' : 'medium'}
              numberOfLines={1}
              style={{ color }}
            />
            <View style={[styles.underline, isChosen && { backgroundColor: theme.accent }]} />
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignSelf: 'stretch', paddingHorizontal: 16 },
  off: { opacity: 0.45 },
  tab: { flex: 1, alignItems: 'center', gap: 3, paddingTop: 4 },
  underline: { width: 22, height: 3, borderRadius: 2 },
});

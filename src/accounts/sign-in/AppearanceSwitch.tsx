/*
 * Shows a row of three choices for the look of the sign-in pages and keeps no state of its own.
 * The chosen mode comes from useAuthAppearance, a press hands the new one to setMode, and the next
 * render moves the mark.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useAuthAppearance } from './authAppearance';

/**
 * The order here is the order on screen. With "as const" the modes keep their literal types, so
 * setMode gets one of three exact strings and not a plain string.
 */
const OPTIONS = [
  { mode: 'system', label: 'Sistema' },
  { mode: 'light', label: 'Claro' },
  { mode: 'dark', label: 'Oscuro' },
] as const;

export function AppearanceSwitch() {
  const { colors, mode, setMode } = useAuthAppearance();
  return (
    <View
      role="radiogroup"
      aria-label={uiText('Apariencia')}
      style={[styles.group, { borderColor: colors.border, backgroundColor: colors.surface }]}
    >
      {OPTIONS.map((option) => {
        // Compares the stored preference, not the look it leads to: with 'system' on a dark
        // device, "Sistema" is marked and "Oscuro" is not.
        const isChosen = option.mode === mode;
        return (
          <Tap
            key={option.mode}
            role="radio"
            label={uiText(option.label)}
            aria-checked={isChosen}
            onPress={() => setMode(option.mode)}
            style={[styles.option, isChosen && { backgroundColor: colors.chosen }]}
          >
            <AppText
              phrase={option.label}
              variant="caption"
              style={[{ color: colors.muted }, isChosen && [styles.chosen, { color: colors.accentText }]]}
            />
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  group: {
    flexDirection: 'row',
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 12,
    padding: 3,
    marginTop: 8,
    marginBottom: 22,
  },
  option: { paddingHorizontal: 14, paddingVertical: 7, borderRadius: 9 },
  chosen: { fontWeight: '700' },
});

import { StyleSheet } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { usernameSuggestions } from './username';

interface Props {
  name: string;
  chosen: string;
  disabled: boolean;
  onChoose: (username: string) => void;
}

export function UsernameSuggestions({ name, chosen, disabled, onChoose }: Props) {
  const { theme } = useTheme();
  const suggestions = usernameSuggestions(name);
  if (suggestions.length === 0) return null;
  return (
    <SideScroller keyboardShouldPersistTaps="handled" style={styles.row} contentContainerStyle={styles.chips}>
      {suggestions.map((suggestion) => {
        const isChosen = suggestion === chosen;
        const look = isChosen
          ? { backgroundColor: theme.accentTint, borderColor: VESK_PRIMARY }
          : { backgroundColor: theme.field, borderColor: theme.border };
        return (
          <Tap
            key={suggestion}
            label={`@${suggestion}`}
            aria-pressed={isChosen}
            disabled={disabled}
            onPress={() => onChoose(suggestion)}
            style={[styles.chip, look]}
          >
            <AppText variant="note" weight="semibold" color={isChosen ? 'accent' : 'text'}>
              @{suggestion}
            </AppText>
          </Tap>
        );
      })}
    </SideScroller>
  );
}

const styles = StyleSheet.create({
  row: { marginTop: 10, marginHorizontal: -20 },
  chips: { gap: 8, paddingHorizontal: 20 },
  chip: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 18, borderWidth: 1 },
});

import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { type SupportAction, supportActionRoute } from './supportActions';

export interface ActionControls {
  perform: (id: string) => void;
  disabled: boolean;
}

interface Props extends ActionControls {
  actions: readonly SupportAction[];
  centered?: boolean;
}

export function ActionButtons({ actions, centered, perform, disabled }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  if (actions.length === 0) return null;
  return (
    <View style={[styles.buttons, centered && styles.centered]}>
      {actions.map(({ id, label }) => (
        <Tap
          key={`${id} ${label}`}
          label={uiText(label)}
          onPress={() => perform(id)}
          disabled={disabled}
          style={[styles.button, { backgroundColor: theme.accentTint }]}
        >
          <AppText phrase={label} variant="callout" weight="semibold" color="accent" style={styles.label} />
          <Icon name={supportActionRoute(id) ? 'arrow-forward' : 'chatbubble-outline'} size={15} color={theme.accent} />
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 6 },
  centered: { justifyContent: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    maxWidth: '100%',
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  label: { flexShrink: 1 },
});

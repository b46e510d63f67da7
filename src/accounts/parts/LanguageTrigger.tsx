import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';

interface Props {
  color: string;
  disabled: boolean;
  onPress: () => void;
}

/** The code of the current language, as a small button. */
export function LanguageTrigger({ color, disabled, onPress }: Props) {
  const current = useUiLanguage();
  return (
    <Tap
      label={uiText('Cambiar idioma')}
      shows={current.toUpperCase()}
      disabled={disabled}
      onPress={onPress}
      style={styles.trigger}
    >
      <Icon name="globe-outline" size={18} color={color} />
      <AppText variant="note" weight="bold" style={{ color }}>
        {current.toUpperCase()}
      </AppText>
      <Icon name="chevron-down" size={14} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  trigger: { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 36, paddingHorizontal: 4 },
});

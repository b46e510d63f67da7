import { StyleSheet, Text } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  title: string;
  disabled: boolean;
  onPress: () => void;
}

/** A quiet way back to an earlier step. */
export function HelpLink({ title, disabled, onPress }: Props) {
  const { theme } = useTheme();
  return (
    <Tap role="link" label={uiText(title)} disabled={disabled} onPress={onPress} style={styles.link}>
      <Text style={[styles.text, { color: theme.secondaryText }]}>{uiText(title)}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, fontWeight: '600' },
});

import { Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { useAuthAppearance } from './authAppearance';

interface Props {
  text: string;
  /** What the person can do about it. */
  action?: string | undefined;
  busy?: boolean;
  onAction?: () => void;
}

export function AuthNotice({ text, action, busy = false, onAction }: Props) {
  const { styles } = useAuthAppearance();
  if (!text) return null;
  return (
    <View style={styles.notice}>
      <Text role="alert" style={styles.noticeText}>
        {uiText(text)}
      </Text>
      {action && onAction && (
        <Tap label={uiText(action)} disabled={busy} onPress={onAction}>
          <Text style={styles.resend}>{uiText(action)}</Text>
        </Tap>
      )}
    </View>
  );
}

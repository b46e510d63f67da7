import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LanguageCode } from '@/i18n/languages';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '../brand/VeskLoader';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { AppText } from '../text/AppText';
import { DANGER_FILL, ON_FILL } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';
import { useWorking } from './useWorking';

export interface ButtonProps {
  title: Wording;
  /** What a screen reader says, where the title alone is too short. */
  label?: Wording;
  /** May return a promise: the button shows the loader until it settles. */
  onPress?: () => unknown;
  busy?: boolean;
  /** Stands beside the loader, for work that takes its time. */
  busyTitle?: string;
  disabled?: boolean;
  icon?: IconName;
  /** After the title, such as an arrow onwards. */
  iconEnd?: IconName;
  /** For pages that don't follow the language of the app. */
  language?: LanguageCode;
  style?: StyleProp<ViewStyle>;
}

interface Colors {
  background: string;
  border: string;
  text: string;
}

/** The button for a page's main action. */
export function PrimaryButton(props: ButtonProps) {
  const { theme } = useTheme();
  return <Button {...props} colors={{ background: theme.primary, border: theme.primary, text: ON_FILL }} />;
}

export function SecondaryButton(props: ButtonProps) {
  const { theme } = useTheme();
  return <Button {...props} colors={{ background: theme.field, border: theme.border, text: theme.text }} />;
}

/** For what deletes, hides or shuts somebody out. */
export function DangerButton(props: ButtonProps) {
  return <Button {...props} colors={{ background: DANGER_FILL, border: DANGER_FILL, text: ON_FILL }} />;
}

function Button({
  title,
  label = title,
  onPress,
  busy,
  busyTitle,
  disabled = false,
  icon,
  iconEnd,
  language,
  style,
  colors,
}: ButtonProps & { colors: Colors }) {
  useUiLanguage();
  const { working, run } = useWorking(onPress);
  const atWork = busy || working;
  const text = uiText(title, undefined, language);
  return (
    <Tap
      label={uiText(label, undefined, language)}
      shows={text}
      onPress={run}
      busy={atWork}
      disabled={disabled}
      style={[
        styles.button,
        { backgroundColor: colors.background, borderColor: colors.border },
        disabled && styles.disabled,
        style,
      ]}
    >
      {/* The text stays in the layout, so the button keeps its width while busy. */}
      <View style={[styles.content, atWork && styles.hidden]}>
        {icon && <Icon name={icon} size={20} color={colors.text} />}
        <AppText weight="bold" centered style={[styles.text, { color: colors.text }]}>
          {text}
        </AppText>
        {iconEnd && <Icon name={iconEnd} size={20} color={colors.text} />}
      </View>
      {atWork && (
        <View style={[styles.content, styles.work]}>
          <VeskLoader color={colors.text} />
          {busyTitle && (
            <AppText phrase={busyTitle} weight="bold" centered style={[styles.text, { color: colors.text }]} />
          )}
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 14,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.45 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  hidden: { opacity: 0 },
  text: { flexShrink: 1 },
  work: { position: 'absolute', inset: 0 },
});

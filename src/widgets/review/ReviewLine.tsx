import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { isRestricted, type ReviewState } from '@/records/reviewState';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { REVIEW_LOOK, SAFETY_PAGE } from './reviewLook';

/** The line on the card of an own publication that others don't see. If staff took it down, it leads to their reasons. */
export function ReviewLine({ state }: { state: ReviewState }) {
  useUiLanguage();
  const { theme } = useTheme();
  const router = useRouter();
  if (state === 'shown') return null;
  const { icon, label } = REVIEW_LOOK[state];
  const restricted = isRestricted(state);
  const color = restricted ? 'dangerText' : 'accent';
  const look = [styles.line, { backgroundColor: restricted ? theme.dangerTint : theme.accentTint }];
  const texts = (
    <>
      <Icon name={icon} size={16} color={theme[color]} />
      <AppText phrase={label} variant="note" weight="semibold" color={color} style={styles.label} />
    </>
  );
  if (!restricted) return <View style={look}>{texts}</View>;
  return (
    <Tap
      label={`${uiText(label)}: ${uiText(SAFETY_PAGE.title)}`}
      onPress={() => router.push(SAFETY_PAGE.path)}
      style={look}
    >
      {texts}
      <Icon name="chevron-forward" size={16} color={theme[color]} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36, paddingHorizontal: 14 },
  label: { flex: 1 },
});

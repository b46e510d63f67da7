import { ScrollView, StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { EmptyState } from '@/shell/feedback/EmptyState';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';

interface Action {
  title: string;
  onPress: () => unknown;
}

interface Props {
  icon: IconName;
  title: string;
  text: string;
  allow: Action;
  /** What can be done without the permission. */
  links: readonly Action[];
}

/** Says what a permission is needed for, and asks for it again. */
export function AccessPage({ allow, links, ...notice }: Props) {
  useUiLanguage();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <EmptyState {...notice} style={styles.notice} />
      <PrimaryButton {...allow} style={styles.allow} />
      {links.map(({ title, onPress }) => (
        <Tap key={title} label={uiText(title)} onPress={onPress} style={styles.link}>
          <AppText phrase={title} weight="semibold" color="accent" centered />
        </Tap>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 4, padding: 24 },
  notice: { paddingTop: 0, paddingBottom: 20 },
  allow: { width: '100%', maxWidth: 300, marginBottom: 6 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
});

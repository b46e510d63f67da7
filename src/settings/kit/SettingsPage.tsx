import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import type { IconName } from '@/shell/icons/iconFont';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { IconTile } from './IconTile';

interface Props {
  title: string;
  fallback?: Href;
  /** Disables the back button. */
  busy?: boolean;
  children: ReactNode;
}

/** The frame of the pages behind the menus. */
export function SettingsPage({ title, fallback = '/menu', busy, children }: Props) {
  return (
    <Page title={asWritten(title)} centered fallback={fallback} busy={busy} scrolls>
      {children}
    </Page>
  );
}

interface IntroProps {
  icon?: IconName;
  title: string;
  text: string;
  destructive?: boolean;
}

/** What a page is about, centred at its top. */
export function Intro({ icon, title, text, destructive }: IntroProps) {
  return (
    <View style={styles.intro}>
      {icon && (
        <View style={styles.tile}>
          <IconTile icon={icon} size={64} destructive={destructive} />
        </View>
      )}
      <AppText role="heading" aria-level={2} variant="title" centered>
        {title}
      </AppText>
      <AppText variant="callout" color="secondaryText" centered>
        {text}
      </AppText>
    </View>
  );
}

export function Footnote({ text }: { text: string }) {
  return (
    <AppText variant="note" color="secondaryText" centered style={styles.footnote}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  intro: { alignSelf: 'center', alignItems: 'center', gap: 6, maxWidth: 460, padding: 10 },
  tile: { marginBottom: 8 },
  footnote: { paddingHorizontal: 16 },
});

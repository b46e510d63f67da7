import { useRouter } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { useGoBack } from '@/shell/controls/useGoBack';
import { AppText } from '@/shell/text/AppText';
import { LogoutButton } from '../kit/LogoutButton';
import { SidePanel } from '../kit/SidePanel';
import { useMenuColors } from '../kit/useMenuColors';
import { HubHeader } from './HubHeader';
import { HubIdentity } from './HubIdentity';
import { AccountGroup, AdministrationGroup, CommunityGroup, HelpGroup, PreferencesGroup } from './hubGroups';
import { hubLayout } from './hubLayout';
import { QuickAccess } from './QuickAccess';
import { useAdminAccess } from './useAdminAccess';

/** The main menu, which the profile opens. */
export function MenuScreen() {
  const t = useKeyedText();
  const colors = useMenuColors();
  const router = useRouter();
  const close = useGoBack('/');
  const dimensions = useWindowDimensions();
  const { width, twoColumns } = hubLayout(dimensions.width, dimensions.fontScale);
  const isStaff = useAdminAccess();
  const column = [styles.groups, twoColumns && styles.half];

  return (
    <SidePanel width={width} header={<HubHeader onClose={close} />} onClose={close}>
      <HubIdentity />
      <View style={styles.tiles}>
        <QuickAccess icon="chatbubbles-outline" title={t('messages')} path="/menu/messages" />
        <QuickAccess icon="notifications-outline" title={t('notifications')} path="/(tabs)/activity" />
      </View>
      <View style={[styles.groups, twoColumns && styles.columns]}>
        <View style={column}>
          <AccountGroup />
          <PreferencesGroup />
          <CommunityGroup />
        </View>
        <View style={column}>
          <HelpGroup />
          {isStaff && <AdministrationGroup />}
        </View>
      </View>
      <View style={[styles.footer, { borderColor: colors.border }]}>
        <LogoutButton />
        <Tap label={t('delete_account')} onPress={() => router.push('/menu/delete-account')} style={styles.deleteLink}>
          <AppText variant="callout" weight="semibold" centered style={{ color: colors.danger }}>
            {t('delete_account')}
          </AppText>
        </Tap>
      </View>
    </SidePanel>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 10 },
  groups: { gap: 16 },
  columns: { flexDirection: 'row' },
  half: { flex: 1 },
  footer: { gap: 8, marginTop: 8, paddingTop: 20, borderTopWidth: StyleSheet.hairlineWidth },
  deleteLink: { alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 },
});

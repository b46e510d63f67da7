import { useIsFocused } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAppActive } from '@/platform/device/appLifecycle';
import { useOptionalExternalVideo } from '@/playback/ExternalVideoProvider';
import { useVideo } from '@/playback/VideoProvider';
import type { PromotionCampaign } from '@/services/promotions/promotions';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { visitPromotion } from '@/widgets/promotions/visitPromotion';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { HomeInviteBar } from '../invitations/HomeInviteBar';
import { usePromotionBanner } from './usePromotionBanner';

const ICONS = new Map<string, IconName>([
  ['app', 'apps-outline'],
  ['social', 'people-outline'],
]);

interface HomePromotionBannerProps {
  /** Whether the app's own ads may show. */
  enabled: boolean;
  inviteEnabled: boolean;
}

/** Floats above the tab bar while no video is open: a campaign, or else the invitation. */
export function HomePromotionBanner({ enabled, inviteEnabled }: HomePromotionBannerProps) {
  const ownVideo = useVideo().video;
  const externalVideo = useOptionalExternalVideo()?.item;
  const mayShow = enabled && !ownVideo && !externalVideo;
  const isAppActive = useAppActive();
  const { campaign, close } = usePromotionBanner(useIsFocused() && isAppActive && mayShow);
  return campaign ? (
    <Banner campaign={campaign} onClose={close} />
  ) : (
    <HomeInviteBar enabled={mayShow && inviteEnabled} />
  );
}

function Banner({ campaign, onClose }: { campaign: PromotionCampaign; onClose: () => void }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { id, ownerId, title, domain, kind } = campaign;
  const visit = () => visitPromotion(campaign);
  return (
    <View style={[styles.place, { bottom: useBottomRoom() }]}>
      <View style={[styles.banner, { backgroundColor: theme.card, borderColor: theme.border }]}>
        <View style={[styles.icon, { backgroundColor: theme.field }]}>
          <Icon name={ICONS.get(kind) ?? 'megaphone-outline'} size={22} color={theme.accent} />
        </View>
        <Tap role="link" label={`${title}, ${domain}`} namedByContent onPress={visit} style={styles.texts}>
          <AppText phrase="Publicidad" variant="tiny" color="secondaryText" />
          <AppText variant="callout" weight="bold" numberOfLines={1}>
            {title}
          </AppText>
          <AppText variant="caption" color="secondaryText" numberOfLines={1}>
            {domain}
          </AppText>
        </Tap>
        <Tap
          role="link"
          label={uiText('Visitar enlace')}
          shows={uiText('Abrir')}
          onPress={visit}
          style={[styles.open, { backgroundColor: theme.primary }]}
        >
          <AppText phrase="Abrir" variant="note" weight="bold" color="onFill" />
        </Tap>
        <ContentSafetyMenu target={{ kind: 'promotion', id }} ownerId={ownerId} />
        <IconButton icon="close" label="Cerrar publicidad" onPress={onClose} style={styles.close} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', zIndex: 90, left: 12, right: 12, alignItems: 'center', pointerEvents: 'box-none' },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    maxWidth: 640,
    minHeight: 78,
    padding: 10,
    borderRadius: 17,
    borderWidth: 1,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.25)',
  },
  icon: { width: 42, height: 48, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, marginHorizontal: 10 },
  open: { minHeight: 36, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 11 },
  close: { width: 30 },
});

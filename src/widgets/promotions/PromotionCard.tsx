/*
 * Shows one promotion campaign as a card with its text, its source, a link and an options menu.
 * `usePromotionOptions` builds the menu according to who is looking: the owner may change the
 * visibility or delete, anyone else may report or open the owner's profile. Changes and reports
 * run through one function, which sends the action, announces the change and turns a failure into
 * an alert. Meanwhile `busy` disables the options button.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PROMOTION_REPORT_REASON } from '@/records/promotions';
import { type PromotionCampaign, promotionAction, promotionChanged } from '@/services/promotions/promotions';
import { useUid } from '@/services/session';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { askToConfirm, showAlert } from '@/shell/dialogs/showAlert';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useGroupColors } from '../groups/useGroupColors';
import { useOpenProfile } from '../people/useOpenProfile';
import { visitPromotion } from './visitPromotion';

/**
 * `style` is applied last, so the surrounding list can set the card's width.
 */
export function PromotionCard({ item, style }: { item: PromotionCampaign; style?: StyleProp<ViewStyle> }) {
  useUiLanguage();
  const colors = useGroupColors();
  const { busy, showOptions } = usePromotionOptions(item);
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }, style]}>
      <View style={[styles.line, styles.header]}>
        <Icon name="megaphone-outline" size={17} color={colors.accent} />
        <AppText phrase="Publicidad del usuario" variant="caption" color="secondaryText" style={styles.label}>
          {item.privacy === 'private' ? ` · ${uiText('Solo tú')}` : null}
        </AppText>
        <IconButton icon="ellipsis-horizontal" label="Opciones" disabled={busy} onPress={showOptions} />
      </View>
      <AppText variant="heading" numberOfLines={2}>
        {item.title}
      </AppText>
      {item.description ? (
        <AppText variant="callout" numberOfLines={3}>
          {item.description}
        </AppText>
      ) : null}
      <AppText variant="caption" color="secondaryText" numberOfLines={1} style={styles.source}>
        {`${item.author} · ${item.domain}`}
      </AppText>
      <Tap
        role="link"
        label={uiText('Visitar enlace')}
        onPress={() => visitPromotion(item)}
        style={[styles.line, styles.link, { backgroundColor: colors.soft }]}
      >
        <AppText phrase="Visitar enlace" variant="callout" weight="bold" color="accent" />
        <Icon name="open-outline" size={17} color={colors.accent} />
      </Tap>
    </View>
  );
}

function usePromotionOptions({ id, ownerId, title, privacy }: PromotionCampaign) {
  // Without a signed-in user the ids differ, and the menu is the one for other people.
  const isMine = useUid() === ownerId;
  const openProfile = useOpenProfile();
  // `payload` is spread after `id` and must not contain an `id` of its own. The `catch` covers
  // both calls, so `promotionChanged` runs only once the action has succeeded.
  const { working: busy, run: act } = useWorking(async (action: string, payload?: object) => {
    try {
      await promotionAction(action, { id, ...payload });
      promotionChanged();
      // Only a report is confirmed with an alert. After the other actions, `promotionChanged` is
      // the whole response.
      if (action === 'report') showAlert('Reporte enviado');
    } catch {
      showAlert('No se pudo completar la acción. Puedes reintentar sin duplicarla.');
    }
  });

  // `act` starts after the answer, so the card isn't busy while the question is open, and a
  // refusal sends nothing.
  const askToDelete = async () => {
    const question = { title: 'Eliminar', message: asWritten(title), confirm: 'Eliminar', destructive: true };
    if (await askToConfirm(question)) act('delete');
  };
  // Any value other than 'public' is offered as "Hacer público", so the toggle leads from
  // 'private' to 'public' and back.
  const isPublic = privacy === 'public';
  // The list gets its type here, before it reaches `showAlert`. Without `as const`, 'destructive'
  // would widen to `string`; 'cancel' below is written inside the call and needs no such help.
  const choices = isMine
    ? [
        {
          text: isPublic ? 'Hacer privado' : 'Hacer público',
          onPress: () => act('visibility', { privacy: isPublic ? 'private' : 'public' }),
        },
        { text: 'Eliminar', style: 'destructive' as const, onPress: askToDelete },
      ]
    : [
        { text: 'Reportar', onPress: () => act('report', { reason: PROMOTION_REPORT_REASON }) },
        { text: 'Ver perfil', onPress: () => openProfile(ownerId) },
      ];
  // The alert names the campaign, and both menus end with the same way out.
  const showOptions = () =>
    showAlert('Publicidad', asWritten(title), [...choices, { text: 'Cancelar', style: 'cancel' }]);
  return { busy, showOptions };
}

/**
 * `marginTop: 'auto'` on `source` pushes it and the link to the bottom when a card is stretched to
 * the height of a taller neighbour. The header's negative margins take back 8 of the card's
 * padding of 16 at the top and right.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 16, borderRadius: 18, borderWidth: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  header: { marginVertical: -8, marginRight: -8 },
  label: { flex: 1 },
  source: { marginTop: 'auto' },
  link: { minHeight: 44, justifyContent: 'center', borderRadius: 13 },
});

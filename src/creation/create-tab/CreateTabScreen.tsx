import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { SecondaryButton } from '@/shell/controls/Button';
import { Chip } from '@/shell/controls/Chip';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { FormScroll } from '@/shell/layout/FormScroll';
import { Page } from '@/shell/layout/Page';
import { SideScroller } from '@/shell/lists/SideScroller';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { HandedOver } from '../handedOver';
import { StepFooter } from '../StepFooter';
import { ComposerRow } from './ComposerRow';
import { TabSettings } from './TabSettings';
import { CREATE_TAB_CATEGORIES, obstacleOf } from './tabForm';
import { useTabForm } from './useTabForm';
import { useTabPublishing } from './useTabPublishing';

const announceDrafts = () =>
  showAlert('Borradores', 'Próximamente podrás guardar tus publicaciones para continuarlas después.');

/** The older form for publishing a video. Only its address leads here. */
export function CreateTabScreen({ handedOver }: { handedOver: HandedOver }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { form, edit, editCover, isMakingCover, finishedCover, changeVideo } = useTabForm(handedOver);
  const { step, publish } = useTabPublishing(form, finishedCover);
  const isBusy = step !== null;
  const obstacle = obstacleOf(form);

  const badge = (
    <View style={[styles.badge, { backgroundColor: theme.accentTint }]}>
      <AppText phrase="Korvex" variant="caption" weight="bold" color="accent" />
    </View>
  );

  return (
    <Page title={form.isShort ? 'Publicar short' : 'Publicar'} busy={isBusy} end={badge}>
      <FormScroll contentContainerStyle={styles.column}>
        <ComposerRow
          form={form}
          disabled={isBusy}
          isMakingCover={isMakingCover}
          onEdit={edit}
          onEditCover={editCover}
        />
        <SideScroller keyboardShouldPersistTaps="handled" style={styles.quick}>
          <View role="radiogroup" aria-label={uiText('Categoría')} style={styles.chips}>
            {CREATE_TAB_CATEGORIES.map((category) => (
              <Chip
                key={category}
                label={asWritten(`# ${uiText(category)}`)}
                chosen={category === form.category}
                disabled={isBusy}
                onPress={() => edit({ category, subcategory: '' })}
              />
            ))}
          </View>
        </SideScroller>
        <TabSettings form={form} isBusy={isBusy} onEdit={edit} />
        <SecondaryButton title="Cambiar video" icon="swap-horizontal" disabled={isBusy} onPress={changeVideo} />
      </FormScroll>
      <View style={styles.status}>
        {isBusy && <VeskLoader size={18} />}
        <AppText
          phrase={step ?? obstacle}
          aria-live="polite"
          variant="note"
          color="secondaryText"
          centered
          style={styles.hint}
        />
      </View>
      <StepFooter
        other={{ title: 'Borrador', disabled: isBusy, onPress: announceDrafts }}
        next={{ title: 'Publicar', icon: 'cloud-upload-outline', disabled: obstacle !== undefined, onPress: publish }}
        bottom={useBottomRoom()}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 10, paddingVertical: 5, borderRadius: 13 },
  column: { alignSelf: 'center', gap: 16, width: '100%', maxWidth: 720, padding: 16 },
  // The row runs to the edges of the page.
  quick: { flexGrow: 0, marginHorizontal: -16 },
  chips: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  status: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 8,
    minHeight: 26,
    paddingHorizontal: 16,
    paddingTop: 8,
  },
  hint: { flexShrink: 1 },
});

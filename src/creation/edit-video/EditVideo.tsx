import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { firstDisplayImage } from '@/records/displayImage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton } from '@/shell/controls/Button';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { FailedState, LoadingState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { PublishSection } from '../publish/PublishSection';
import { ThumbnailCard } from './ThumbnailCard';
import { useVideoDetails } from './useVideoDetails';
import { LONGEST } from './videoDetails';

/** Lets the owner change title, description, thumbnail and comments of a published video. */
export function EditVideo({ id }: { id: string }) {
  useUiLanguage();
  const { load, details, edit, errorOf, isArriving, pickThumbnail, canSave, isSaving, save } = useVideoDetails(id);

  if (load.state === 'loading') {
    return (
      <Page title="Editar video">
        <LoadingState text="Cargando publicación..." />
      </Page>
    );
  }

  const textField = (field: keyof typeof LONGEST, text: string) => ({
    value: text,
    onChangeText: (typed: string) => edit({ [field]: typed }),
    // A lower limit would cut a text that was published longer.
    maxLength: text.length > LONGEST[field] ? undefined : LONGEST[field],
    hint: `${text.length}/${LONGEST[field]}`,
    error: errorOf(field),
    editable: !isSaving,
  });

  const saveLink = (
    <Tap label={uiText('Guardar cambios')} disabled={!canSave} busy={isSaving} onPress={save}>
      {isSaving ? (
        <VeskLoader />
      ) : (
        <AppText phrase="Guardar" weight="bold" color={canSave ? 'accent' : 'secondaryText'} />
      )}
    </Tap>
  );

  return (
    <Page title="Editar video" end={saveLink} scrolls contentStyle={styles.column}>
      {load.state === 'error' && <FailedState message="No pudimos cargar esta publicación." retry={load.retry} />}
      {load.state === 'ready' && !details && (
        <EmptyState icon="videocam-off-outline" title="Publicación no disponible" />
      )}
      {details && (
        <>
          <View>
            <AppText phrase="Detalles del video" role="heading" aria-level={2} variant="title" />
            <AppText
              phrase="Actualiza el título, la descripción y la miniatura."
              variant="callout"
              color="secondaryText"
            />
          </View>
          <PublishSection title="Miniatura" hint="Imagen que representa tu video">
            <ThumbnailCard
              picture={firstDisplayImage(details.picked, details.thumbnail)}
              isArriving={isArriving}
              disabled={isSaving}
              onChange={pickThumbnail}
            />
          </PublishSection>
          <TextField label="Título" placeholder="Título del video" {...textField('title', details.title)} />
          <TextField
            label="Descripción"
            placeholder="Cuéntale algo más a tu audiencia..."
            multiline
            {...textField('description', details.description)}
          />
          <PublishSection title="Interacción">
            <SwitchRow
              icon="chatbubble-outline"
              title="Permitir comentarios"
              hint="Los usuarios podrán comentar en este video"
              value={details.commentsEnabled}
              onChange={(commentsEnabled) => edit({ commentsEnabled })}
              disabled={isSaving}
            />
          </PublishSection>
          <PrimaryButton title="Guardar cambios" icon="checkmark" disabled={!canSave} busy={isSaving} onPress={save} />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: 680, gap: 22 },
});

/*
 * Puts the publish form together and links it to the upload. usePublishForm owns the form and
 * turns what the editor handed over into its first state; usePublishing takes that form and
 * returns the publish action with its progress and refusal. The sections get the form and send
 * changes back through edit, while the footer starts the publishing. Whatever is wrong with the
 * video is reduced to one problem text, which both the media card and the footer show. During
 * publishing isBusy locks the sections, so the form can't be edited under a running upload.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import { MAX_VIDEO_BYTES } from '@/records/uploads';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { FormScroll } from '@/shell/layout/FormScroll';
import { Page } from '@/shell/layout/Page';
import { useTheme } from '@/shell/theme/useTheme';
import type { HandedOver } from '../handedOver';
import { CategorySection } from './CategorySection';
import { secondsPlayed } from './chosenVideo';
import { DetailsSection } from './DetailsSection';
import { MediaCard } from './MediaCard';
import { PreviewWindow } from './PreviewWindow';
import { PublishFooter } from './PublishFooter';
import { PublishSection } from './PublishSection';
import { fitsShort, type PublishForm } from './publishForm';
import { EXPIRED, GAP_HINTS } from './publishTexts';
import { usePublishForm } from './usePublishForm';
import { type Refusal, usePublishing } from './usePublishing';
import { VideoSign } from './VideoSign';

/**
 * The {{value0}} is filled in when the text is shown. The expired text has no such placeholder, so
 * the value passed along with it has no effect there.
 */
const REFUSALS: Record<Refusal, string> = {
  'not-accepted': 'Elige un video MP4, MOV o WebM de hasta {{value0}} MB.',
  expired: EXPIRED,
};
/**
 * The byte limit is divided by this for display: 50 * 1024 * 1024 bytes would read as 50 MB.
 */
const MEGABYTE = 1024 * 1024;
// Not every device plays every video that can be published.
const UNPLAYABLE = 'No podemos reproducirlo aquí. Comprueba que el archivo esté bien.';

/** The last step of publishing a video or a short. */
export function PublishScreen({ handedOver }: { handedOver: HandedOver }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { form, edit, clear, finishedCover, isVideoArriving, ...media } = usePublishForm(handedOver);
  // Has to follow usePublishForm, whose form, finishedCover and clear it takes.
  const { publish, progress, isBusy, refusal } = usePublishing(form, finishedCover, clear);
  // The window is mounted only while this is true and the form has a video, so losing the video
  // removes the preview even if the flag stays true.
  const [isPreviewOpen, setPreviewOpen] = useState(false);
  const { isShort, video } = form;
  // The order is by weight: a refusal from the last attempt, then a short of the wrong length,
  // then a video that can't be played here. Only the refusal is translated at this point, because
  // it needs its number put in.
  const problem = refusal
    ? uiText(REFUSALS[refusal], { value0: MAX_VIDEO_BYTES / MEGABYTE })
    : (lengthProblem(form) ?? (video?.unplayable ? UNPLAYABLE : undefined));

  return (
    <Page
      title={isShort ? 'Crear short' : 'Crear video'}
      subtitle="Korvex"
      busy={isBusy}
      end={
        <View style={[styles.badge, { backgroundColor: theme.accentTint }]}>
          <VideoSign isShort={isShort} size={21} color={theme.accent} />
        </View>
      }
    >
      <FormScroll {...dismissKeyboardOnDrag} contentContainerStyle={styles.column}>
        <MediaCard
          form={form}
          disabled={isBusy}
          isMakingCover={isVideoArriving || media.isMakingCover}
          problem={problem}
          onPreview={() => setPreviewOpen(true)}
          onAddVideo={media.addVideo}
          onEditCover={media.editCover}
        />
        <DetailsSection form={form} disabled={isBusy} onEdit={edit} />
        <CategorySection form={form} disabled={isBusy} onEdit={edit} />
        <PublishSection
          title="Ajustes de publicación"
          hint={form.isPrivate ? asWritten(`${uiText('Quién puede ver este video')}: ${uiText('Solo yo')}`) : undefined}
        >
          <SwitchRow
            icon="chatbubble-outline"
            title="Permitir comentarios"
            hint="Las personas podrán comentar tu publicación"
            value={form.commentsEnabled}
            onChange={(commentsEnabled) => edit({ commentsEnabled })}
            disabled={isBusy}
          />
        </PublishSection>
      </FormScroll>
      <PublishFooter form={form} problem={problem} disabled={isVideoArriving} progress={progress} onPublish={publish} />
      {isPreviewOpen && video && <PreviewWindow video={video} onClose={() => setPreviewOpen(false)} />}
    </Page>
  );
}

/** Nothing as long as the length isn't known yet. */
function lengthProblem({ isShort, video }: PublishForm): string | undefined {
  // An unplayable video counts as known, since its length will not be learnt here: as a short it
  // gets the length hint. A short whose length is still 0 gets no problem yet, although firstGap
  // already holds it back.
  const isKnown = video?.unplayable || secondsPlayed(video) !== null;
  return isShort && video && isKnown && !fitsShort(video) ? GAP_HINTS.length : undefined;
}

const styles = StyleSheet.create({
  badge: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  column: {
    width: '100%',
    maxWidth: 760,
    alignSelf: 'center',
    gap: 30,
    paddingHorizontal: 20,
    paddingTop: 16,
    paddingBottom: 32,
  },
});

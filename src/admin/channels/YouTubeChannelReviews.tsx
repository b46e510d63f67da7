import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton } from '@/shell/controls/Button';
import { Page } from '@/shell/layout/Page';
import { LineField } from '../parts/NoteField';
import { Heading, Hint, Outcome } from '../parts/texts';
import { ChannelForm } from './ChannelForm';
import { SavedReviews } from './SavedReviews';
import { useChannelReviews } from './useChannelReviews';

/** Gives a YouTube channel the badge of an official one, or takes it away. */
export function YouTubeChannelReviews() {
  const reviews = useChannelReviews();
  const { typed, selected, working } = reviews;
  return (
    <Page scrolls contentStyle={{ gap: 12 }}>
      <Heading phrase="Canales oficiales revisados" variant="title" />
      <Hint phrase="La insignia identifica una revisión de Korvex. No es la verificación de YouTube. Confirma el canal del artista con su sitio oficial o sello; el título de un video no demuestra su identidad." />
      <LineField
        label="ID de canal UC… o enlace de YouTube /channel/"
        maxLength={300}
        editable={!working}
        value={typed}
        onChangeText={reviews.type}
      />
      <PrimaryButton title="Consultar canal" disabled={working || !typed.trim()} onPress={reviews.lookUp} />
      {working && <VeskLoader />}
      <Outcome phrase={reviews.message} />
      {selected && <ChannelForm channel={selected} reviews={reviews} />}
      <SavedReviews reviews={reviews} />
    </Page>
  );
}

import { randomStamp } from '@/platform/media/randomStamp';
import type { ChosenVideo } from '../publish/chosenVideo';
import type { Publication } from '../publish/Publication';
import { MUSIC, type TabForm, wholeSeconds } from './tabForm';

/**
 * Uploads video and cover, and only then writes the record. Its fields are not those of the publish screen, and readers
 * know both. `onStep` gets phrases.
 */
export async function publishTabForm(
  form: TabForm & { video: ChosenVideo },
  publication: Publication,
  uid: string,
  onStep: (phrase: string) => void,
): Promise<void> {
  const { video, cover, category } = form;
  const stem = randomStamp('-');
  onStep('Preparando video...');
  const onProgress = () => onStep('Subiendo video...');
  const videoPath = (await publication.upload(video.address, `videos/${uid}/${stem}.mp4`, { onProgress })).uri;
  let imageUrl = '';
  if (cover) {
    onStep('Subiendo portada...');
    imageUrl = (await publication.upload(cover, `thumbnails/${uid}/${stem}.jpg`)).uri;
  }

  onStep('Guardando publicación...');
  const contentType = form.isShort ? 'short' : 'video';
  const fields = {
    contentType,
    kind: contentType,
    title: form.title.trim(),
    description: form.description.trim(),
    artist: category === MUSIC ? form.artist.trim() : '',
    imageUrl,
    videoPath,
    category,
    subcategory: form.subcategory,
    commentsEnabled: form.commentsEnabled,
    downloadsEnabled: form.downloadsEnabled,
    visibility: form.visibility,
    duration: wholeSeconds(video),
    trimStart: video.start,
    trimEnd: video.end > video.start ? video.end : video.length,
  };
  await publication.save(uid, fields, { views: 0, likes: 0, shares: 0, reports: 0 });
}

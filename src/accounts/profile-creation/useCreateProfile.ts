/*
 * Keeps the state behind the profile form and its actions. Edits and picked pictures go into the
 * draft of `useProfileDraft` and clear the complaint they may have answered. `save` waits for
 * pictures still on their way, passes the newest draft to `saveProfile`, and keeps and shows the
 * problem that comes back. On success it changes nothing here.
 */
import { useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { asWritten } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { type ImageWish, pickImage } from '@/platform/media/mediaPicker';
import { useArrivingPictures } from '@/services/media/ArrivingPictures';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useStore } from '@/state/Store';
import type { ProfileDraft, ProfileProblem } from './profileProblem';
import { saveProfile } from './saveProfile';
import { useProfileDraft } from './useProfileDraft';

interface Picture extends ImageWish {
  log: string;
  refused: string;
  failed: string;
}

const PICTURES: Record<'photo' | 'banner', Picture> = {
  photo: {
    aspect: [1, 1],
    quality: 0.75,
    log: 'PICK PHOTO',
    refused: 'Necesitamos acceso a tus fotos para agregar una imagen de perfil.',
    failed: 'No se pudo seleccionar la foto.',
  },
  banner: {
    aspect: [16, 9],
    quality: 0.8,
    log: 'PICK BANNER',
    refused: 'Necesitamos acceso a tus fotos para seleccionar un banner.',
    failed: 'No se pudo seleccionar el banner.',
  },
};

/** `onProblem` hears of a refusal after the person has read it. */
export function useCreateProfile(onProblem: (problem: ProfileProblem) => void) {
  const { draft, edit, latestDraft } = useProfileDraft();
  // One for each field, so that a banner on its way doesn't mark the photo as arriving.
  const arriving = { photo: useArrivingPictures(), banner: useArrivingPictures() };
  const isPhotoArriving = useStore(arriving.photo);
  const isBannerArriving = useStore(arriving.banner);
  const [problem, setProblem] = useState<ProfileProblem | null>(null);

  /** A complaint stands until what it is about has changed. */
  const settle = (part: ProfileProblem['part']) =>
    setProblem((current) => (current?.part === part || current?.part === 'save' ? null : current));

  // Clears only a complaint about `part` or about the save as a whole. With 'types' on show, a new
  // username leaves it standing.
  const change = (part: ProfileProblem['part'], changes: Partial<ProfileDraft>) => {
    settle(part);
    edit(changes);
  };

  const pick = (field: 'photo' | 'banner') => {
    // Takes the texts off, so that the picker gets just the aspect and the quality.
    const { log, refused, failed, ...wish } = PICTURES[field];
    return arriving[field].choose({
      pick: (onChosen) => pickImage(wish, onChosen),
      // A cancelled pick leaves the draft and the complaint as they were.
      take(picked) {
        if (picked === 'refused') showAlert('Permiso requerido', refused);
        // A banner doesn't make up for a missing photo.
        else if (picked !== 'cancelled') change(field === 'photo' ? 'photo' : 'save', { [field]: picked.uri });
      },
      fail(error) {
        logFailure(log, error);
        showAlert('Error', failureText(error, failed));
      },
    });
  };

  const { working: saving, run: save } = useWorking(async () => {
    setProblem(null);
    const haveArrived = await Promise.all([arriving.photo.haveArrived(), arriving.banner.haveArrived()]);
    // One `false` is enough to end the save here, without a further message.
    if (haveArrived.includes(false)) return;
    // `draft` dates from the render in which the save began and may lack a picture that arrived
    // during the wait above.
    const found = await saveProfile(latestDraft());
    if (!found) return;
    setProblem(found);
    showAlert(found.title, found.message, [{ text: asWritten('OK'), onPress: () => onProblem(found) }]);
  });

  return {
    draft,
    saving,
    isPhotoArriving,
    isBannerArriving,
    problem,
    editName(name: string) {
      settle('name');
      // The username can follow the name, so a new name may cure it: 'Al' gives 'al', which is too
      // short, while 'Alba' gives 'alba'.
      if (problem?.part === 'username') settle('username');
      edit({ name });
    },
    editUsername: (username: string) => change('username', { username }),
    // No complaint is about the bio, so editing it clears none, not even one about the save.
    editBio: (bio: string) => edit({ bio }),
    editTypes: (types: string[]) => change('types', { types }),
    pickPhoto: () => pick('photo'),
    pickBanner: () => pick('banner'),
    save,
  };
}

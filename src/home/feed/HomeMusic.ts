/*
 * Holds the songs for the home feed and reloads them whenever the sign-in state changes. A turn
 * number, raised by each refresh and on closing, marks answers that come too late.
 */
import { onAuthStateChanged } from 'firebase/auth';
import { environment } from '@/services/external/contentApi';
import { getAppleMusicCharts, type MusicItem } from '@/services/external/musicCatalogue';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';

interface HomeMusicState {
  songs: readonly MusicItem[];
  /** A phrase for the screen. */
  musicError: string | null;
}

const NO_MUSIC: HomeMusicState = { songs: [], musicError: null };

/** The songs that the home feed mixes between its videos. Asks nothing while the catalogue is switched off. */
export class HomeMusic extends Store<HomeMusicState> {
  #turn = 0;

  constructor() {
    super(NO_MUSIC);
  }

  readonly open = (): (() => void) => {
    const stop = onAuthStateChanged(auth, () => {
      this.update(NO_MUSIC);
      void this.refresh();
    });
    return () => {
      stop();
      // Makes an answer that is still on its way outdated, so nothing is published after closing.
      this.#turn += 1;
    };
  };

  async refresh(): Promise<void> {
    this.#turn += 1;
    const turn = this.#turn;
    // The turn has already grown here, so an earlier request cannot bring songs back after this
    // reset.
    if (!auth.currentUser || !environment.appleMusicEnabled) {
      this.update(NO_MUSIC);
      return;
    }
    try {
      const songs = await getAppleMusicCharts();
      if (turn === this.#turn) this.update({ songs, musicError: null });
    } catch {
      const musicError = environment.apiBaseUrl
        ? 'La música no está disponible ahora. Intenta actualizar.'
        : 'La música estará disponible cuando se conecte Apple Music.';
      // The songs are not part of this update, so a failed refresh keeps those from before.
      if (turn === this.#turn) this.update({ musicError });
    }
  }
}

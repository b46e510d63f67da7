import { type MusicKit, musicKit } from '@/platform/outside/musicKit';

/* The app's one music player. Its commands reach the native module one after another, in the order they were given. */

let chain: Promise<unknown> = Promise.resolve();
/** Raised by every command that makes an earlier song request pointless. */
let playToken = 0;

function requireMusicKit(): MusicKit {
  const kit = musicKit();
  if (!kit) throw new Error('Apple Music requiere un build de iOS con el módulo VeskMusicKit.');
  return kit;
}

async function queue<T>(command: (kit: MusicKit) => Promise<T>): Promise<T> {
  const kit = requireMusicKit();
  const result = chain.then(() => command(kit));
  chain = result.catch(() => undefined);
  return result;
}

function overtake<T>(command: (kit: MusicKit, isOvertaken: () => boolean) => Promise<T>): Promise<T> {
  const token = ++playToken;
  return queue((kit) => command(kit, () => token !== playToken));
}

export const isMusicKitAvailable = () => musicKit() !== null;
export const getMusicAuthorizationStatus = async () => musicKit()?.getAuthorizationStatus() ?? 'unknown';
export const requestMusicAuthorization = async () => requireMusicKit().requestAuthorization();
export const getMusicPlaybackState = async () => musicKit()?.getPlaybackState() ?? 'unknown';
export const getMusicPlaybackTime = async () => musicKit()?.getPlaybackTime() ?? 0;

/** Resolves with false when a later song, queue, pause or stop has overtaken the request. */
export async function playMusicKitSong(id: string): Promise<boolean> {
  const songId = id.trim();
  if (!songId) throw new Error('Se requiere el ID de la canción.');
  return overtake(async (kit, isOvertaken) => {
    if (isOvertaken()) return false;
    const answer = await kit.playSong(songId);
    if (!isOvertaken()) return answer;
    await kit.pause();
    return false;
  });
}

export const pauseMusic = () => overtake((kit) => kit.pause());
export const stopMusic = () => overtake((kit) => kit.stop());
export const playMusic = () => queue((kit) => kit.play());
export const nextMusic = () => queue((kit) => kit.next());

// Part of the music player's interface. No screen needs them yet.
export const setMusicQueue = (ids: readonly string[], startId?: string) =>
  overtake((kit) => kit.setQueue(ids, startId ?? null));
export const previousMusic = () => queue((kit) => kit.previous());

/** Doesn't wait for the other commands. */
export async function seekMusic(seconds: number): Promise<void> {
  if (!Number.isFinite(seconds)) throw new Error('Posición de reproducción inválida.');
  await requireMusicKit().seek(Math.max(0, seconds));
}

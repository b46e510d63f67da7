import type { PlayerEvents, PlayerListener } from './mediaPlayer.types';

type Listeners = { [Name in keyof PlayerEvents]: Set<PlayerListener<Name>> };

/** The event listeners of our own `MediaPlayer` implementations. */
export class PlayerListeners {
  readonly #listeners: Listeners = {
    sourceLoad: new Set(),
    statusChange: new Set(),
    playingChange: new Set(),
    timeUpdate: new Set(),
    playToEnd: new Set(),
  };

  add<Name extends keyof PlayerEvents>(name: Name, listener: PlayerListener<Name>): { remove(): void } {
    const listeners: Listeners[Name] = this.#listeners[name];
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  }

  tell<Name extends keyof PlayerEvents>(name: Name, event: PlayerEvents[Name]): void {
    const listeners: Listeners[Name] = this.#listeners[name];
    for (const listener of listeners) listener(event);
  }
}

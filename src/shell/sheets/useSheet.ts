import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { showAlert } from '@/platform/alert';
import type { SheetPanel } from './SheetPanel';

type Panel = typeof SheetPanel;

/** What a drawn sheet can be told. */
export interface SheetMoves {
  close: () => void;
  snapTo: (index: number) => void;
}

export interface SheetControl {
  present: () => void;
  /** Closes the sheet. What follows starts after it has gone; at once when it wasn't open. */
  close: (then?: () => void) => void;
  /** Moves the open sheet to one of its snap points. */
  snapTo: (index: number) => void;
}

/** The side of a control that the sheet itself works with. */
export interface SheetState extends SheetControl {
  subscribe: (listener: () => void) => () => void;
  /** What draws the sheet, while it is open. */
  openPanel: () => Panel | null;
  attach: (moves: SheetMoves) => void;
  /** The sheet has gone, whoever closed it. */
  finish: () => void;
}

// Gestures and animations are a third of the app's code: they arrive with the first sheet.
let loaded: Panel | null = null;
export async function loadSheetPanel(): Promise<Panel> {
  loaded ??= (await import('./SheetPanel')).SheetPanel;
  return loaded;
}

export function showMissingSheet(): void {
  showAlert(uiText('No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.'));
}

export function useSheet(): SheetState {
  return useState(createSheet)[0];
}

function createSheet(): SheetState {
  let wanted = false;
  let closing = false;
  let panel: Panel | null = null;
  let moves: SheetMoves | null = null;
  let after: (() => void)[] = [];
  const listeners = new Set<() => void>();
  const draw = (next: Panel | null) => {
    panel = next;
    for (const listener of listeners) listener();
  };

  const state: SheetState = {
    present() {
      if (closing) after.push(state.present);
      if (wanted) return;
      wanted = true;
      if (loaded) return draw(loaded);
      loadSheetPanel().then(
        (arrived) => wanted && draw(arrived),
        () => {
          state.finish();
          showMissingSheet();
        },
      );
    },
    close(then) {
      if (then) after.push(then);
      closing = moves !== null;
      if (moves) moves.close();
      else state.finish();
    },
    snapTo: (index) => moves?.snapTo(index),
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    openPanel: () => panel,
    attach(next) {
      moves = next;
    },
    finish() {
      wanted = false;
      closing = false;
      moves = null;
      const follow = after;
      after = [];
      draw(null);
      // By then the sheet is off the page, and the focus is back where it came from.
      for (const then of follow) setTimeout(then, 0);
    },
  };
  return state;
}

import { useState } from 'react';
import { Store } from '@/state/Store';
import { showAlert } from '../dialogs/showAlert';
import { showFailure } from '../feedback/toast';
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
  /** Closes the sheet, then runs what was chosen in it. What is pressed while it leaves isn't meant. */
  choose: (action: () => unknown) => void;
  /** Moves the open sheet to one of its snap points. */
  snapTo: (index: number) => void;
}

/** The side of a control that the sheet itself works with. */
export interface SheetState extends SheetControl {
  /** What draws the sheet, while it is open. */
  panel: Store<Panel | null>;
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
  showAlert('No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.');
}

export function useSheet(): SheetState {
  return useState(createSheet)[0];
}

async function run(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch (error) {
    showFailure('SHEET OPTION', error);
  }
}

function createSheet(): SheetState {
  let wanted = false;
  let closing = false;
  let moves: SheetMoves | null = null;
  let after: (() => void)[] = [];
  const panel = new Store<Panel | null>(null);

  const state: SheetState = {
    panel,
    present() {
      if (closing) after.push(state.present);
      if (wanted) return;
      wanted = true;
      if (loaded) return panel.set(loaded);
      loadSheetPanel().then(
        (arrived) => wanted && panel.set(arrived),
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
    choose(action) {
      if (!closing) state.close(() => void run(action));
    },
    snapTo: (index) => moves?.snapTo(index),
    attach(next) {
      moves = next;
    },
    finish() {
      wanted = false;
      closing = false;
      moves = null;
      const follow = after;
      after = [];
      panel.set(null);
      // By then the sheet is off the page, and the focus is back where it came from.
      for (const then of follow) setTimeout(then, 0);
    },
  };
  return state;
}

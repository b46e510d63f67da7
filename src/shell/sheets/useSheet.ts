import { useState } from 'react';
import { freshStart } from '@/platform/device/freshStart';
import { Store } from '@/state/Store';
import { showAlert } from '../dialogs/showAlert';
import { showFailure } from '../feedback/toast';
import type { SheetPanel } from './SheetPanel';
import { isLatestSheetTurn, takeSheetTurn } from './sheetLayers';

type Panel = typeof SheetPanel;

/** The commands of a mounted sheet panel. */
export interface SheetMoves {
  close: () => void;
  snapTo: (index: number) => void;
}

export interface SheetControl {
  present: () => void;
  /** Closes the sheet. `then` runs after it has gone, or at once if it wasn't open. */
  close: (then?: () => void) => void;
  /** Closes the sheet, then runs the action. Calls made while it is closing are ignored. */
  choose: (action: () => unknown) => void;
  /** Moves the open sheet to one of its snap points. */
  snapTo: (index: number) => void;
}

/** The full state of a sheet, including what only `Sheet` and its panel use. */
export interface SheetState extends SheetControl {
  /** The panel component while the sheet is open, "awaited" until its code has arrived, else null. */
  panel: Store<Panel | 'awaited' | null>;
  attach: (moves: SheetMoves) => void;
  /** Called when the sheet has gone, however it was closed. */
  finish: () => void;
}

// Gestures and animations are a third of the app's code, so they load with the first sheet.
let loaded: Panel | null = null;
export async function loadSheetPanel(): Promise<Panel> {
  loaded ??= (await import('./SheetPanel')).SheetPanel;
  return loaded;
}

/** A sheet's code didn't arrive: the connection is lost, or the site has been updated and has it at another address. */
export function showMissingSheet(): void {
  showAlert('No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.', '', [
    { text: 'Cancelar', style: 'cancel' },
    { text: 'Reintentar', onPress: startAfresh },
  ]);
}

async function startAfresh(): Promise<void> {
  if (!(await freshStart())) showMissingSheet();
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
  const panel = new Store<Panel | 'awaited' | null>(null);

  const state: SheetState = {
    panel,
    present() {
      if (closing) after.push(state.present);
      if (wanted) return;
      wanted = true;
      const turn = takeSheetTurn();
      panel.set(loaded ?? 'awaited');
      if (loaded) return;
      loadSheetPanel().then(
        (arrived) => {
          if (!wanted) return;
          if (isLatestSheetTurn(turn)) panel.set(arrived);
          else state.finish();
        },
        () => {
          if (!wanted) return;
          state.finish();
          if (isLatestSheetTurn(turn)) showMissingSheet();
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
      // Wait until the sheet is unmounted and the focus is restored.
      for (const then of follow) setTimeout(then, 0);
    },
  };
  return state;
}

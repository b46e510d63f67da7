import { AlertHost } from '../dialogs/AlertHost';
import { ToastHost } from '../feedback/ToastHost';
import { SheetHost } from '../sheets/SheetHost';

/** Draws sheets, the toast and alerts. It goes last into the app's root and into every `Modal`, which would cover them. */
export function WindowHosts() {
  return (
    <>
      <SheetHost />
      <ToastHost />
      <AlertHost />
    </>
  );
}

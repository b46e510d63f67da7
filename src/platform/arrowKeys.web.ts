import type * as Native from './arrowKeys';

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

export const leadByArrowKeys: typeof Native.leadByArrowKeys = () => {
  document.addEventListener('keydown', lead);
  return () => document.removeEventListener('keydown', lead);
};

function lead(event: KeyboardEvent): void {
  const step = STEPS[event.key];
  const from = document.activeElement;
  const role = from?.getAttribute('role');
  if (!step || !from || (role !== 'radio' && role !== 'tab')) return;
  const group = from.closest('[role=radiogroup], [role=tablist]');
  const stops = [...(group?.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`) ?? [])];
  const next = stops.indexOf(from as HTMLElement) + step;
  // Before the first comes the last.
  stops.at(next % stops.length)?.focus();
  event.preventDefault();
}

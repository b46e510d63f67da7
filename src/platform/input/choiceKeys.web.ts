import type * as Native from './choiceKeys';

const STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

export const listenForChoiceKeys: typeof Native.listenForChoiceKeys = () => {
  document.addEventListener('keydown', takeKey);
  return () => document.removeEventListener('keydown', takeKey);
};

function takeKey(event: KeyboardEvent): void {
  const focused = document.activeElement;
  const role = focused?.getAttribute('role') ?? '';
  if (!(focused instanceof HTMLElement) || !['radio', 'tab', 'checkbox', 'switch'].includes(role)) return;
  const step = STEPS[event.key];
  // react-native-web presses only buttons with the space bar.
  if (event.key === ' ') focused.click();
  else if (step && (role === 'radio' || role === 'tab')) neighbourOf(focused, role, step)?.focus();
  else return;
  event.preventDefault();
}

/** The next or previous choice of the group, wrapping around at its ends. */
function neighbourOf(focused: HTMLElement, role: string, step: number): HTMLElement | undefined {
  const group = focused.closest('[role=radiogroup], [role=tablist]');
  const choices = [...(group?.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`) ?? [])];
  return choices.at((choices.indexOf(focused) + step) % choices.length);
}

import { Component, type ReactNode } from 'react';
import { logFailure } from '@/platform/errorCode';

interface Props {
  /** The row is tried again when this changes: lists reuse their rows for other items. */
  item: unknown;
  children: ReactNode;
}

interface State {
  item: unknown;
  hasFailed: boolean;
}

/** A row that throws while rendering is left out, and the rest of its list stays. */
export class RowBoundary extends Component<Props, State> {
  override state: State = { item: this.props.item, hasFailed: false };

  static getDerivedStateFromProps({ item }: Props, state: State): State | null {
    return item === state.item ? null : { item, hasFailed: false };
  }

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    logFailure('LIST ROW', error);
  }

  override render(): ReactNode {
    return this.state.hasFailed ? null : this.props.children;
  }
}

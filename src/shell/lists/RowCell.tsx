import type { ComponentType, Ref } from 'react';
import type { HostInstance, ViewProps } from 'react-native';

export interface RowCellProps extends ViewProps {
  index: number;
  ref: Ref<HostInstance>;
}

type Cell = ComponentType<RowCellProps> | undefined;

/** The box around each row of a list. Phones take the list's own: they go through rows by their place on the screen. */
export const RowCell: Cell = undefined;
/** The same inside a sheet. */
export const SheetRowCell: Cell = undefined;

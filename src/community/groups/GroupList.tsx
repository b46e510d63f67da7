import type { ComponentProps, ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { AboveKeyboard } from '@/shell/layout/FormScroll';
import { usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { groupStyles } from './groupStyles';

interface GroupListProps<T>
  extends Pick<ComponentProps<typeof PagedList<T>>, 'ref' | 'load' | 'refresh' | 'keyOf' | 'empty' | 'loading'> {
  renderRow: (item: T) => ReactElement;
  header: ReactNode;
  footer: ReactNode;
}

/** A list in the centred column of the group pages. Its header may hold a text field. */
export function GroupList<T>({ renderRow, header, footer, ...list }: GroupListProps<T>) {
  const paddingBottom = usePageBottom();
  return (
    <AboveKeyboard>
      <PagedList
        {...list}
        renderItem={({ item }) => <View style={[groupStyles.column, groupStyles.row]}>{renderRow(item)}</View>}
        header={<View style={[groupStyles.column, groupStyles.block]}>{header}</View>}
        footer={<View style={[groupStyles.column, groupStyles.block]}>{footer}</View>}
        contentContainerStyle={{ paddingBottom }}
        automaticallyAdjustKeyboardInsets
        // A new first row has to push the others down, instead of appearing above the visible part.
        maintainVisibleContentPosition={{ disabled: true }}
      />
    </AboveKeyboard>
  );
}

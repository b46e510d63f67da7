import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { useLatest } from '@/state/useLatest';

/**
 * Closes what lies above all pages, such as a sheet, when another page comes to the front: it would cover the page of a
 * notification that is pressed. Call it where the sheet is drawn, so that one which the new page opens itself stays.
 */
export function useCloseWithPage(close: () => void, isOpen = true): void {
  const navigation = useNavigationContainerRef();
  const latestClose = useLatest(close);
  useEffect(() => {
    if (!isOpen) return;
    // Not the path: the next page may have the same one and differ in its parameters.
    const pageInFront = (): { key: string } | undefined => navigation.current?.getCurrentRoute();
    const openedOn = pageInFront()?.key;
    return navigation.addListener('state', () => {
      if (pageInFront()?.key !== openedOn) latestClose.current();
    });
  }, [navigation, isOpen]);
}

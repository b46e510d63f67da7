import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';

/**
 * Closes an open sheet when another page comes to the front, such as that of a pressed notification: sheets lie above all
 * pages and would cover it. Call it where the sheet is drawn, so that one which the new page opens itself stays.
 */
export function useCloseWithPage(close: () => void): void {
  const navigation = useNavigationContainerRef();
  useEffect(() => {
    // Not the path: the next page may have the same one and differ in its parameters.
    const pageInFront = (): { key: string } | undefined => navigation.current?.getCurrentRoute();
    const openedOn = pageInFront()?.key;
    return navigation.addListener('state', () => {
      if (pageInFront()?.key !== openedOn) close();
    });
  }, [navigation, close]);
}

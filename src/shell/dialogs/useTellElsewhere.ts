import { useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import type { Wording } from '@/i18n/uiText';
import { auth } from '../backend/firebase';
import { showAlert } from './showAlert';

/**
 * For failures that a page tells by a line of its own. What it returns shows them as an alert if the user has left the page
 * meanwhile, and does nothing if the line is in sight or the user has signed out.
 */
export function useTellElsewhere(): (title: Wording, message: Wording) => void {
  const navigation = useNavigation();
  const uid = auth.currentUser?.uid;
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return (title, message) => {
    const isInSight = isMounted.current && navigation.isFocused();
    if (!isInSight && auth.currentUser?.uid === uid) showAlert(title, message);
  };
}

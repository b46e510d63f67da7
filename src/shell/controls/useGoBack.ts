import { type Href, useRouter } from 'expo-router';

/** Goes back; to the given page when there is nothing to go back to. */
export function useGoBack(fallback: Href = '/(tabs)'): () => void {
  const router = useRouter();
  return () => (router.canGoBack() ? router.back() : router.replace(fallback));
}

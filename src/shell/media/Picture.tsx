import { Image, type ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { useRetryOnReconnection } from '@/state/reconnection';

interface PictureProps extends Omit<ImageProps, 'source' | 'alt' | 'accessibilityLabel' | 'children'> {
  /** An address, or a picture of the app's own. */
  source: string | number | undefined;
  /** What a screen reader says, translated. Without it the picture counts as decoration. */
  alt?: string;
  /** Drawn instead when there is no source, or when it doesn't load. */
  fallback?: ReactNode;
}

/** Every picture of the app: cached, faded in, and safe in list rows that are reused. */
export function Picture({ source, alt = '', fallback, onError, ...image }: PictureProps) {
  const [failed, setFailed] = useState<PictureProps['source']>();
  const [attempt, setAttempt] = useState(0);
  useRetryOnReconnection(failed !== undefined && failed === source, () => {
    setFailed(undefined);
    setAttempt(attempt + 1);
  });
  if (fallback !== undefined && (!source || source === failed)) return fallback;
  return (
    <Image
      key={attempt}
      contentFit="cover"
      cachePolicy="memory-disk"
      transition={120}
      recyclingKey={String(source)}
      {...image}
      source={source || undefined}
      accessible={alt !== ''}
      accessibilityLabel={alt}
      onError={(event) => {
        setFailed(source);
        onError?.(event);
      }}
    />
  );
}

import { type ReactNode, useState } from 'react';
import { ImageView, type ImageViewProps } from '@/platform/media/ImageView';
import { useRetryOnReconnection } from '@/state/reconnection';

interface PictureProps extends ImageViewProps {
  /** Drawn instead when there is no source, or when it doesn't load. */
  fallback?: ReactNode;
}

/** Every picture of the app: cached, faded in, and safe in list rows that are reused. */
export function Picture({ source, fallback, onError, ...image }: PictureProps) {
  const [failed, setFailed] = useState<PictureProps['source']>();
  const [attempt, setAttempt] = useState(0);
  useRetryOnReconnection(failed !== undefined && failed === source, () => {
    setFailed(undefined);
    setAttempt(attempt + 1);
  });
  if (fallback !== undefined && (!source || source === failed)) return fallback;
  return (
    <ImageView
      key={attempt}
      {...image}
      source={source}
      onError={() => {
        setFailed(source);
        onError?.();
      }}
    />
  );
}

import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { useLatest } from '@/state/useLatest';
import { BrowserCamera } from './BrowserCamera';
import type * as Native from './CameraFeed';

export const feedAdapts: typeof Native.feedAdapts = false;

export const CameraFeed: typeof Native.CameraFeed = ({ facing, torch, onReady, onError, ref }) => {
  const video = useRef<HTMLVideoElement>(null);
  const [camera, setCamera] = useState<BrowserCamera | null>(null);
  const latest = useLatest({ onReady, onError });

  useEffect(() => {
    if (!video.current) return;
    const opened = new BrowserCamera(video.current, (error) => latest.current.onError(error));
    setCamera(opened);
    void opened.open(facing, () => latest.current.onReady({ hasTorch: opened.hasTorch }));
    return () => opened.close();
  }, [facing]);
  useEffect(() => camera?.setTorch(torch), [camera, torch]);
  useImperativeHandle<Native.CameraHandle | null, BrowserCamera | null>(ref, () => camera, [camera]);

  return <video ref={video} muted playsInline aria-hidden tabIndex={-1} style={FILL} />;
};

const FILL = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;

import type { ReactNode } from 'react';

interface SheetLayer {
  id: string;
  host: string;
  node: ReactNode;
}

/** Open sheets, the lowest first. */
let layers: readonly SheetLayer[] = [];
/** Where sheets are drawn: the app's window, then full-screen windows above it. */
let hosts: readonly string[] = [];
const listeners = new Set<() => void>();

function setLayers(next: readonly SheetLayer[]) {
  layers = next;
  for (const listener of listeners) listener();
}

export function subscribeSheetLayers(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function sheetLayers(): readonly SheetLayer[] {
  return layers;
}

export function addSheetHost(host: string): () => void {
  hosts = [...hosts, host];
  return () => {
    hosts = hosts.filter((other) => other !== host);
  };
}

/** Draws a sheet, or draws it anew. It stays in the window that lay on top when it opened. */
export function putSheetLayer(id: string, node: ReactNode): void {
  const host = hosts.at(-1);
  if (layers.some((layer) => layer.id === id)) {
    setLayers(layers.map((layer) => (layer.id === id ? { ...layer, node } : layer)));
  } else if (host !== undefined) {
    setLayers([...layers, { id, host, node }]);
  }
}

export function removeSheetLayer(id: string): void {
  if (layers.some((layer) => layer.id === id)) setLayers(layers.filter((layer) => layer.id !== id));
}

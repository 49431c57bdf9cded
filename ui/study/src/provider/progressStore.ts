import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { useCallback, useState } from 'react';

const KEY = 'video-assets-progress';

interface Progress {
  assets: Record<string, { fromSec: number }>;
}

const readProgress = (): Progress => {
  const stored = getObjectInStorage<Partial<Progress>>(KEY);
  return { assets: stored?.assets ?? {} };
};

/** The second at which the user stopped in a film, as it is now. */
export function readFromSec(assetId: string): number {
  return readProgress().assets[assetId]?.fromSec ?? 0;
}

/** The second at which the user stopped in a film. Players side by side each write their own film's alone. */
export function useVideoAssetProgress(assetId: string) {
  const [assets, setAssets] = useState(() => readProgress().assets);
  const updateFromSec = useCallback((id: string, fromSec: number) => {
    const progress = { assets: { ...readProgress().assets, [id]: { fromSec } } };
    setAssets(progress.assets);
    keepObject(KEY, progress);
  }, []);
  return { fromSec: assets[assetId]?.fromSec ?? 0, updateFromSec };
}

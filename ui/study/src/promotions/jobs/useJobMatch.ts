import { useEffect, useMemo, useState } from 'react';

import type { UserCallback } from '../../provider/useVantrelsUser.ts';
import { fetchSkeldMajors, fetchSkeldUserMajor, type Major } from '../../services/userAssets.ts';
import { getUserVisitedSkeld } from '../../utilities/links.ts';

interface JobMatch {
  majors: readonly Major[];
  /** The job site knows what the user studies. */
  hasMajor: boolean;
  /** The user has been there. */
  isVisited: boolean;
  noteVisit: (isWithMajor: boolean) => void;
}

/** What there is to study, and what the job site knows of the user. Its silence takes nothing away. */
export function useJobMatch(env: string, getUserCallback?: UserCallback): JobMatch {
  const [majors, setMajors] = useState<readonly Major[]>([]);
  const [hasMajor, setMajor] = useState(false);
  const [isNoted, setVisited] = useState(false);
  const isStored = useMemo(() => {
    const { userId, token } = getUserCallback?.() ?? {};
    return Boolean(userId && token && getUserVisitedSkeld(userId));
  }, [getUserCallback]);

  useEffect(() => {
    let isCurrent = true;
    fetchSkeldMajors(env)
      .then((all) => isCurrent && setMajors(all.filter(({ title }) => title)))
      .catch(() => undefined);
    return () => {
      isCurrent = false;
    };
  }, [env]);

  useEffect(() => {
    const { userId, token } = getUserCallback?.() ?? {};
    if (!userId || !token) return undefined;
    let isCurrent = true;
    fetchSkeldUserMajor(token, userId, env)
      .then(([own]) => {
        if (!isCurrent || !own?.major) return;
        setMajor(true);
        setVisited(true);
      })
      .catch(() => undefined);
    return () => {
      isCurrent = false;
    };
  }, [env, getUserCallback]);

  const noteVisit = (isWithMajor: boolean) => {
    setVisited(true);
    if (isWithMajor) setMajor(true);
  };
  return { majors, hasMajor, isVisited: isNoted || isStored, noteVisit };
}

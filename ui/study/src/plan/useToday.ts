import { isSameDay } from 'date-fns';
import { useEffect, useState } from 'react';

const MINUTE = 60_000;

/** A moment of the day it is: a new one when the application is left open over midnight. */
export function useToday(): Date {
  const [today, setToday] = useState(() => new Date());
  useEffect(() => {
    const look = () => {
      const now = new Date();
      setToday((known) => (isSameDay(known, now) ? known : now));
    };
    // One long timer would be late once the machine has slept.
    const timer = setInterval(look, MINUTE);
    return () => clearInterval(timer);
  }, []);
  return today;
}

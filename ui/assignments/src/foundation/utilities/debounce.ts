/** Runs the function once no further call has come for a while, with what the last one gave. */
export function debounce<Values extends unknown[]>(
  run: (...values: Values) => void,
  wait = 500,
): (...values: Values) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...values) => {
    clearTimeout(timer);
    timer = setTimeout(() => run(...values), wait);
  };
}

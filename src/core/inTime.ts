/** Fails when the answer takes longer. Older browsers cannot call a request off, so it may still come. */
export function inTime<T>(answer: Promise<T>, ms: number): Promise<T> {
  const timeout = new Promise<never>((_, reject) => setTimeout(reject, ms, new Error('No answer in time')));
  return Promise.race([answer, timeout]);
}

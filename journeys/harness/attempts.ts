/** "4/5": what is left of a limit after so many attempts. */
export const attemptsText = (limit: number, used = 0) => `${limit - used}/${limit}`;

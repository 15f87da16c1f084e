/** The part of a list that a client asks for: from `start` up to, but without, `end`. */
export type Span = { start: number; end: number };

/** That part of the list, `most` entries at the longest; nothing for a span that makes no sense. */
export const pageOf = <T>(all: readonly T[], { start, end }: Span, most = Number.POSITIVE_INFINITY) =>
  start < 0 || end < start ? undefined : all.slice(start, Math.min(end, start + most));

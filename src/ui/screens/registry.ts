/** The classes by screen name. Every screen adds itself in its own file, by declaration merging. */
export interface Screens {}

/**
 * Names the five skin tones that the cast tables share.
 */
export const PALE = '#ffe0cb';
export const TANNED = '#efb78e';
export const RUDDY = '#f0926a';
export const BRONZED = '#d98e63';
export const DARK = '#bd7a54';

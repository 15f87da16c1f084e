// What a feature needs to send and hear its messages.
export { type AskOptions, apply, ask, askBy, granted, IN_BACKGROUND, listen } from './dispatch';
export { renew } from './renew';

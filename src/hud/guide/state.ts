import { loginState } from '@/session/state';

/** False until the server's record says that the beginner's guide is over, or the player comes to its end. */
export const isGuideComplete = loginState(() => false);

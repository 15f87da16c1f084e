/*
 * Loading this module calls drawOnlyWhenWatched once; it exports nothing.
 */
import { drawOnlyWhenWatched } from './drawing';

drawOnlyWhenWatched();

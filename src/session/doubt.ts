/** Whether the player can rely on what he has done last. */
import { isSessionLoaded } from './gameData';
import { untoldState } from './untold';

/** Something that he has done is not answered yet. Noted as it leaves: the page may go before the line is known to be dead. */
export const isOrderUnderWay = untoldState('order', () => false);
/** It never was. */
export const isOrderInDoubt = untoldState('doubt', () => false);

isSessionLoaded.watch((isLoaded) => {
  if (isLoaded && isOrderUnderWay.get()) isOrderInDoubt.set(true);
});

import { goTo } from '@/ui/kit/navigation';
import { UI_Name_PraExp } from '@/ui/screens';

/** The way out of every mode, however it was entered. */
export const backToHub = () => void goTo(UI_Name_PraExp);

import { says } from '@/ui/feedback';
import { TEXT_BWDH_ERROR_1, TEXT_SWDK_ERROR_2 } from './texts';

export const notOpen = says(TEXT_BWDH_ERROR_1);
/** The other servers of the group have not answered. */
export const noAnswer = says(TEXT_SWDK_ERROR_2);

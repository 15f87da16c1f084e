import { toast } from '@/ui/feedback';
import { TEXT_ROLE_INFO2, TEXT_ROLE_INFO3, TEXT_ROLE_INFO4, TEXT_ROLE_INFO5 } from './texts';

export const SUPPORT_REFUSALS = { noSlot: toast(TEXT_ROLE_INFO2), twice: toast(TEXT_ROLE_INFO5) };
export const LINE_UP_REFUSALS = {
  ...SUPPORT_REFUSALS,
  rowFull: toast(TEXT_ROLE_INFO3),
  nobodyLeft: toast(TEXT_ROLE_INFO4),
};

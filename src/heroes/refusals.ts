import { toast } from '@/ui/feedback';
import { TEXT_ROLE_INFO2, TEXT_ROLE_INFO3, TEXT_ROLE_INFO4, TEXT_ROLE_INFO5 } from './texts';

export const SUPPORT_REFUSALS = { 2: toast(TEXT_ROLE_INFO2), 5: toast(TEXT_ROLE_INFO5) };
export const LINE_UP_REFUSALS = { ...SUPPORT_REFUSALS, 3: toast(TEXT_ROLE_INFO3), 4: toast(TEXT_ROLE_INFO4) };

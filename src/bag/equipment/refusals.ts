/*
 * Builds the refusals for strengthening out of the shared ones for growth.
 */
import { TEXT_ROLE_LVUP_INFO5_3 } from '@/core/texts';
import { NOT_RAISED } from '@/growth/refusals';
import { says } from '@/ui/feedback';

/**
 * The spread comes first, so this limit wins.
 */
export const NOT_STRENGTHENED = { ...NOT_RAISED, limit: says(TEXT_ROLE_LVUP_INFO5_3) };

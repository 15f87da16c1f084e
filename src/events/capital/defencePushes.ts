/** The pushes that interrupt the battle for the capital. They mean nothing while its screen is closed. */
import { formatRich } from '@/core/format';
import {
  TEXT_BWLY_BATTLE_LAB_12,
  TEXT_BWLY_SKILL_1,
  TEXT_BWLY_SKILL_2,
  TEXT_BWLY_SKILL_3,
  TEXT_BWLY_SKILL_4,
} from '@/core/texts';
import { ask, listen } from '@/session/line';
import { showPromptBoard } from '@/ui/feedback';
import { layerIsInStage, UI_Name_Bwly_Battle } from '@/ui/screens';
import { CMD_BWLY_USE_SKILL, PUSH_BWLY_BOSS_COMBOSKILL, PUSH_BWLY_END } from './messages';
import { SKILL } from './rules';

listen(PUSH_BWLY_BOSS_COMBOSKILL, ({ caster }) => {
  if (!layerIsInStage(UI_Name_Bwly_Battle)) return;
  // The pieces are joined before formatting, so that the caster's name and the skill's name are
  // filled into one wording.
  const wording = TEXT_BWLY_SKILL_1 + TEXT_BWLY_SKILL_2 + TEXT_BWLY_SKILL_3 + TEXT_BWLY_SKILL_4;
  showPromptBoard(formatRich(wording, caster.name, TEXT_BWLY_BATTLE_LAB_12), {
    // Carries no handlers for refusals: the battle screen, as a CapitalView, listens to this
    // command and tells of them.
    onOk: () => ask(CMD_BWLY_USE_SKILL, { skill: SKILL.healing }),
  });
});

// The screen may not leave at once: makeWay waits for a fight or a window above it.
listen(PUSH_BWLY_END, () => layerIsInStage(UI_Name_Bwly_Battle)?.makeWay());

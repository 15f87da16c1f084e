/**
 * Builds a picture's path from its bare name, so that `niche` becomes
 * `res/ui/activities/niche.png`, and gathers the seasonal paths in `PAINTING`.
 */
const painted = (name: string) => `res/ui/activities/${name}.png`;

export const PAINTING = {
  carnival: painted('carnival'),
  fair: painted('fair'),
  competition: painted('competition'),
  levelRush: painted('levelRush'),
  niche: painted('niche'),
  holiday: painted('holiday'),
  spending: painted('spending'),
  recruiting: painted('recruiting'),
  market: painted('market'),
  study: painted('study'),
};

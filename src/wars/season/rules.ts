export const SEASON_DAY = { before: '0 00:00', fight: '0 20:00', after: '0 21:00' };

/** Of each region. */
export const QUALIFYING_PLACES = 3;
/** The home server is as large as four others. Its alliances are dealt out to the regions by their power. */
export const HOME_REGIONS = 4;
export const LEAST_MEMBERS = 6;

/** A day, each opponent once. */
export const CHALLENGES = 5;
/** For beating the commander, the champion and the elite. Each point comes with an overlord token. */
export const POINTS = { leaders: [500, 200, 100], others: 50, defeat: 20 };
/** What each victory takes of the victor's attributes for the rest of the day. */
export const WEAKENING = 0.1;

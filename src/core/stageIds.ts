/**
 * Drops the last digit of the id: stage 123 gives city 12.
 */
export const cityOfStage = (stageId: number) => Math.floor(stageId / 10);

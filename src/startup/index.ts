export { uncoverStage } from './cover';
export { loadGameCode } from './gameCode';
export { MyResize } from './resize';
export { changeBasePath } from './resources';
